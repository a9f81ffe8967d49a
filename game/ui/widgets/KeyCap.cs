/*
 * Finds a command's key through KeyMap and shows it as a name or a mouse picture. The command
 * comes from the template on wake or from a caller through Setup.
 */
namespace Grimwall;

/// <summary>Shows the key of a command: its name, or a picture for a mouse button.</summary>
public sealed class KeyCap : Template<Command>
{
    [FromTemplate]
    private Command _command;

    [FromTemplate]
    private Label _name;

    [FromTemplate]
    private Image? _mouse;

    protected override void OnWake()
    {
        if (_command != Command.None)
            Setup(_command);
    }

    public override void Setup(Command command)
    {
        Key key = KeyMap.Of(command);
        bool isMouse = key is Key.MouseLeft or Key.MouseRight;
        if (_mouse.IsAlive())
        {
            // Without a live picture this switch is skipped and the label stays in use for mouse
            // buttons too.
            _name.Node.Active = !isMouse;
            _mouse.Node.Active = isMouse;
            _mouse.Sprite = isMouse ? Content.Load<Sprite>($"UI/Icons/{key}") : null;
        }
        if (key == Key.Space)
            _name.Key = "keys_space";
        else
            _name.Text = NameOf(key);
    }

    /// <summary>
    /// Letters go through the keyboard layout. Digits are named by their distance from Key.Zero, so
    /// the key two places after it reads "2".
    /// </summary>
    public static string NameOf(Key key) =>
        key switch
        {
            >= Key.A and <= Key.Z => $"{KeyLayout.LetterOn(key)}",
            >= Key.Zero and <= Key.Nine => $"{key - Key.Zero}",
            Key.LeftShift => "Shift",
            Key.Escape => "Esc",
            _ => $"{key}",
        };
}
