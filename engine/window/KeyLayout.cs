using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// The letters of the player's keyboard layout. A <see cref="Key"/> is a place on the keyboard and bears the name that
/// it has in the US, which elsewhere another key may show.
/// </summary>
public static class KeyLayout
{
    /// <summary>The US names of each row's keys, with the code that the keyboard sends for its first.</summary>
    private static readonly (string Keys, byte FirstCode)[] Rows =
    [
        ("QWERTYUIOP[]", 16),
        ("ASDFGHJKL;'", 30),
        ("ZXCVBNM,./", 44),
    ];

    /// <summary>He may change his layout at any time, and asking for it takes a moment.</summary>
    private const double SecondsKept = 1;

    private static readonly Dictionary<Key, char> Letters = [];
    private static double _readAt = double.NegativeInfinity;

    /// <summary>The letter on a key, or its US name where the layout has none of the Latin alphabet.</summary>
    public static char LetterOn(Key key)
    {
        Read();
        return Letters.GetValueOrDefault(key, (char)key);
    }

    /// <summary>The key that shows a letter, or the one that does in the US where the layout has no such letter.</summary>
    public static Key KeyOf(char letter)
    {
        Read();
        foreach ((Key key, char shown) in Letters)
            if (shown == letter)
                return key;
        return (Key)letter;
    }

    private static void Read()
    {
        if (App.IsHeadless || Clock.RealTime < _readAt + SecondsKept)
            return;
        _readAt = Clock.RealTime;
        Letters.Clear();
        if (OperatingSystem.IsWindows())
            Read(LetterInWindows);
        else if (OperatingSystem.IsLinux() && XOpenDisplay(null) is not 0 and var display)
        {
            int layout = CurrentLayout(display);
            Read(code => LetterInX(display, code, layout));
            _ = XCloseDisplay(display);
        }
    }

    private static void Read(Func<byte, char> letterOf)
    {
        foreach ((string keys, byte firstCode) in Rows)
            for (int i = 0; i < keys.Length; i++)
            {
                char letter = char.ToUpperInvariant(letterOf((byte)(firstCode + i)));
                if (letter <= 'ÿ' && char.IsLetter(letter))
                    Letters[(Key)keys[i]] = letter;
            }
    }

    private static char LetterInWindows(byte code)
    {
        const uint codeToKey = 1;
        const uint keyToLetter = 2;
        return (char)MapVirtualKeyW(MapVirtualKeyW(code, codeToKey), keyToLetter);
    }

    /// <summary>The symbols of Latin letters are their characters.</summary>
    private static char LetterInX(nint display, byte code, int layout)
    {
        const byte firstCode = 8;
        nuint symbol = XkbKeycodeToKeysym(display, (byte)(code + firstCode), layout, 0);
        return symbol <= 'ÿ' ? (char)symbol : default;
    }

    private static unsafe int CurrentLayout(nint display)
    {
        const uint coreKeyboard = 0x100;
        byte* state = stackalloc byte[32]; // its first field is the layout's number
        return XkbGetState(display, coreKeyboard, state) == 0 ? state[0] : 0;
    }

    [DllImport("libX11.so.6")]
    private static extern nint XOpenDisplay(string? name);

    [DllImport("libX11.so.6")]
    private static extern int XCloseDisplay(nint display);

    [DllImport("libX11.so.6")]
    private static extern unsafe int XkbGetState(nint display, uint device, byte* state);

    [DllImport("libX11.so.6")]
    private static extern nuint XkbKeycodeToKeysym(nint display, byte code, int layout, int level);

    [DllImport("user32.dll")]
    private static extern uint MapVirtualKeyW(uint code, uint kind);
}
