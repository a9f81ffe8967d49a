namespace Grimwall;

/// <summary>A keyboard shortcut: calls its actions when the key is pressed and released.</summary>
public sealed class KeyAction : Component
{
    [FromTemplate]
    private Key _key;

    /// <summary>When set, the command's key takes the place of <see cref="_key"/>.</summary>
    [FromTemplate]
    private Command _command;

    /// <summary>Whether the key works only in battle, while the cursor is locked and so no window is open.</summary>
    [FromTemplate]
    private bool _inBattle;

    [FromTemplate]
    private Action _onKeyDown = delegate { };

    [FromTemplate]
    private Action _onKeyUp = delegate { };

    protected override void OnWake()
    {
        if (_command != Command.None)
            _key = KeyMap.Of(_command);
    }

    protected override void OnFrame()
    {
        if (Keys.Pressed(_key) && AcceptsKeys)
            _onKeyDown();
        if (Keys.Released(_key))
            _onKeyUp();
    }

    private bool AcceptsKeys => !UiSystem.IsTyping && Overlay.Top is null && (!_inBattle || Keys.CursorLocked);
}
