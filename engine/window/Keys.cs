using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>
/// The keyboard, mouse and touch input of this frame. Positions are in pixels from the lower left corner. The window
/// feeds it, and so can tests: <see cref="Press(Key)"/>, <see cref="Release(Key)"/>, <see cref="MoveTo"/>.
/// </summary>
public static class Keys
{
    public const Key Forward = Key.W;
    public const Key Leftward = Key.A;
    public const Key Backward = Key.S;
    public const Key Rightward = Key.D;
    public const Key Jump = Key.Space;
    public const Key FullScreen = Key.F11;

    private const int Mouse = 400;
    private const int Count = Mouse + 3;

    /// <summary>Axis units for a pixel of mouse movement.</summary>
    private const float MousePace = 0.05f;

    private enum What
    {
        Press,
        Hold,
        Release,
        Repeat,
        Move,
        Turn,
        Wheel,
        Type,
    }

    private readonly record struct Event(What What, int Key = 0, Vector2 Point = default, char Letter = default);

    private static readonly Queue<Event> Coming = new();
    private static readonly bool[] IsHeld = new bool[Count];
    private static readonly bool[] IsPressed = new bool[Count];
    private static readonly bool[] IsReleased = new bool[Count];
    private static readonly bool[] IsRepeated = new bool[Count];

    /// <summary>Which keys will be held once all queued events have been applied.</summary>
    private static readonly bool[] WillBeHeld = new bool[Count];
    private static readonly List<Touch> TouchList = new(1);
    private static readonly System.Text.StringBuilder Letters = new();

    public static bool Held(Key key) => IsHeld[(int)key];

    /// <summary>Whether the key went down in this frame.</summary>
    public static bool Pressed(Key key) => IsPressed[(int)key];

    public static bool Released(Key key) => IsReleased[(int)key];

    /// <summary>Whether the key went down or auto-repeated in this frame; for text fields and lists.</summary>
    public static bool Repeated(Key key) => IsRepeated[(int)key];

    /// <summary>Whether a mouse button is held: 0 left, 1 right, 2 middle.</summary>
    public static bool MouseHeld(int button = 0) => IsHeld[Mouse + button];

    public static bool MousePressed(int button = 0) => IsPressed[Mouse + button];

    public static bool MouseReleased(int button = 0) => IsReleased[Mouse + button];

    public static Vector2 Pointer { get; private set; }

    /// <summary>This frame's mouse movement in pixels, with y up. Also reported while the cursor is locked.</summary>
    public static Vector2 PointerMove { get; private set; }
    public static float Wheel { get; private set; }

    /// <summary>This frame's touches. The left mouse button counts as a touch.</summary>
    public static IReadOnlyList<Touch> Touches => TouchList;

    /// <summary>The characters typed in this frame.</summary>
    public static string Typed { get; private set; } = "";

    /// <summary>Whether there was any input in this frame, or a key or button is held.</summary>
    public static bool Any { get; private set; }

    /// <summary>"Horizontal" and "Vertical" are -1, 0 or 1; "Mouse X" and "Mouse Y" follow the mouse.</summary>
    public static float Axis(string name) =>
        name switch
        {
            "Horizontal" => Between(Leftward, Key.Left, Rightward, Key.Right),
            "Vertical" => Between(Backward, Key.Down, Forward, Key.Up),
            "Mouse X" => PointerMove.X * MousePace,
            "Mouse Y" => PointerMove.Y * MousePace,
            _ => 0,
        };

    private static float Between(Key less, Key less2, Key more, Key more2) =>
        (Held(more) || Held(more2) ? 1 : 0) - (Held(less) || Held(less2) ? 1 : 0);

    /// <summary>Whether a named button went down in this frame. The only name is "Jump".</summary>
    public static bool Pressed(string button) => button == "Jump" && Pressed(Jump);

    /// <summary>
    /// Whether the cursor is hidden and confined to the window, for mouse look. It is let go while the window lacks the
    /// focus.
    /// </summary>
    public static bool CursorLocked
    {
        get;
        set
        {
            field = value;
            if (App.IsHeadless)
                return;
            GrabCursor();
            // hiding a grabbed cursor would let it go
            if (CursorHidden && !_isGrabbed)
                Raylib.HideCursor();
        }
    }

    /// <summary>Whether the cursor is invisible even while it moves freely.</summary>
    public static bool CursorHidden
    {
        get;
        set
        {
            field = value;
            if (App.IsHeadless || CursorLocked)
                return;
            if (value)
                Raylib.HideCursor();
            else
                Raylib.ShowCursor();
        }
    }
    private static bool _isGrabbed;
    private static Vector2 Centre => new Vector2(Screen.Width / 2, Screen.Height / 2) / Screen.Density;

    private static void GrabCursor()
    {
        bool grabs = CursorLocked && App.HasFocus;
        if (_isGrabbed == grabs)
            return;
        _isGrabbed = grabs;
        if (grabs)
        {
            _lockedAt = _reported;
            Raylib.DisableCursor();
            return;
        }
        Raylib.EnableCursor();
        _cursor = _reported = Centre;
        _freeSince = Clock.Frames;
    }

    /// <summary>
    /// Where the cursor is and where the window reports it. Set free it stands in the centre, but for a moment the
    /// place where it was locked is reported; taken for a movement, that would throw the view around.
    /// </summary>
    private static Vector2 _cursor;
    private static Vector2 _reported;
    private static Vector2 _lockedAt;
    private static int _freeSince;
    private static bool _known;

    private static Vector2 CursorMove()
    {
        if (CursorLocked)
            return _isGrabbed ? Raylib.GetMouseDelta() : Vector2.Zero;
        Vector2 now = Raylib.GetMousePosition();
        if (!_known)
        {
            _known = now != Vector2.Zero;
            _cursor = _reported = now;
        } // the library says zero until the cursor has been in the window
        if (now == _reported)
            return Vector2.Zero;
        if (now == _lockedAt && Clock.Frames < _freeSince + 5)
            return Vector2.Zero;
        _reported = now;
        Vector2 move = now - _cursor;
        _cursor = now;
        return move;
    }

    // ---- what comes in

    public static void Press(Key key) => Press((int)key);

    public static void Release(Key key) => Release((int)key);

    public static void PressMouse(int button = 0) => Press(Mouse + button);

    public static void ReleaseMouse(int button = 0) => Release(Mouse + button);

    public static void MoveTo(Vector2 point) => Coming.Enqueue(new(What.Move, Point: point));

    public static void Turn(Vector2 pixels) => Coming.Enqueue(new(What.Turn, Point: pixels));

    public static void Roll(float wheel) => Coming.Enqueue(new(What.Wheel, Point: new(0, wheel)));

    public static void Type(string text)
    {
        foreach (char letter in text)
            Coming.Enqueue(new(What.Type, Letter: letter));
    }

    private static void Press(int key)
    {
        WillBeHeld[key] = true;
        Coming.Enqueue(new(What.Press, key));
    }

    /// <summary>The key counts as held, but not as pressed.</summary>
    private static void Hold(int key)
    {
        WillBeHeld[key] = true;
        Coming.Enqueue(new(What.Hold, key));
    }

    private static void Release(int key)
    {
        WillBeHeld[key] = false;
        Coming.Enqueue(new(What.Release, key));
    }

    /// <summary>
    /// Takes from the window what happened since the last frame. Whoever pressed something while the scene changed couldn't
    /// see yet what it would do there: it does nothing.
    /// </summary>
    internal static void Collect()
    {
        // the queue of presses also has those that were over before anybody looked
        for (int key = Raylib.GetKeyPressed(); key != 0; key = Raylib.GetKeyPressed())
        {
            if (key >= Mouse || WindowPlacement.TakesKey((KeyboardKey)key))
                continue;
            if (WillBeHeld[key])
                Release(key);
            if (Scenes.HasChanged)
                Hold(key);
            else
                Press(key);
        }
        // before the releases, which wait a frame: a key that opens a text field would type its letter into it
        for (int letter = Raylib.GetCharPressed(); letter != 0; letter = Raylib.GetCharPressed())
            if (letter < char.MaxValue)
                Coming.Enqueue(new(What.Type, Letter: (char)letter));
        for (int key = 0; key < Mouse; key++)
            if (WillBeHeld[key])
            {
                if (!Raylib.IsKeyDown((KeyboardKey)key))
                    Release(key);
                else if (Raylib.IsKeyPressedRepeat((KeyboardKey)key))
                    Coming.Enqueue(new(What.Repeat, key));
            }

        Vector2 move = CursorMove(),
            point = (CursorLocked ? Centre : _cursor) * Screen.Density;
        if (move != Vector2.Zero)
            Turn(new(move.X, -move.Y));
        point.Y = Screen.Height - point.Y;
        if (point != Pointer)
            MoveTo(point);
        if (Raylib.GetMouseWheelMove() is not 0 and float wheel)
            Roll(wheel);
        GrabCursor(); // after the movement is read, because grabbing jumps to the centre, which is no movement
        if (Scenes.HasChanged)
            Clicks.Forget();
        bool here = App.HasFocus && Raylib.IsCursorOnScreen();
        for (int button = 0; button < 3; button++)
        {
            bool down = Raylib.IsMouseButtonDown((MouseButton)button),
                held = WillBeHeld[Mouse + button];
            if (down && !held)
                PressMouse(button);
            if (!down && held)
                ReleaseMouse(button);
            if (Clicks.WasLost(button, down) && here)
            {
                PressMouse(button);
                ReleaseMouse(button);
            }
        }
    }

    /// <summary>
    /// Applies the queued events to this frame's state. A key pressed and released at once is held for one frame.
    /// </summary>
    internal static void Frame()
    {
        if (Any)
        {
            Array.Clear(IsPressed);
            Array.Clear(IsReleased);
            Array.Clear(IsRepeated);
        }
        Any = Coming.Count > 0;
        PointerMove = Vector2.Zero;
        Wheel = 0;
        Vector2 before = Pointer;
        while (Coming.TryPeek(out Event next))
        {
            if (next.What is What.Press or What.Hold or What.Release && (IsPressed[next.Key] || IsReleased[next.Key]))
                break;
            Coming.Dequeue();
            switch (next.What)
            {
                case What.Press when !IsHeld[next.Key]:
                    IsHeld[next.Key] = IsPressed[next.Key] = IsRepeated[next.Key] = true;
                    break;
                case What.Hold:
                    IsHeld[next.Key] = true;
                    break;
                case What.Release when IsHeld[next.Key]:
                    IsHeld[next.Key] = false;
                    IsReleased[next.Key] = true;
                    break;
                case What.Repeat:
                    IsRepeated[next.Key] = true;
                    break;
                case What.Move:
                    Pointer = next.Point;
                    break;
                case What.Turn:
                    PointerMove += next.Point;
                    break;
                case What.Wheel:
                    Wheel += next.Point.Y;
                    break;
                case What.Type:
                    Letters.Append(next.Letter);
                    break;
            }
        }
        Any |= IsHeld.AsSpan().Contains(true);
        if (Letters.Length > 0)
        {
            Typed = Letters.ToString();
            Letters.Clear();
        }
        else
            Typed = "";

        TouchList.Clear();
        if (MousePressed())
            TouchList.Add(new(0, TouchPhase.Began, Pointer, Vector2.Zero));
        else if (MouseReleased())
            TouchList.Add(new(0, TouchPhase.Ended, Pointer, Pointer - before));
        else if (MouseHeld())
            TouchList.Add(
                new(0, Pointer == before ? TouchPhase.Stationary : TouchPhase.Moved, Pointer, Pointer - before)
            );
    }
}
