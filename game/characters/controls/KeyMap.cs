/*
 * Resolves a command to its key in Of; Pressed and Held then ask Keys about that key. Desktop
 * movement takes its axes and its jump from Keys by name and asks here for the run key.
 */
namespace Grimwall;

/// <summary>The key of each command. What listens to a key and what shows it to the player both ask here.</summary>
public static class KeyMap
{
    /// <summary>
    /// Commands may share a key, as Jump and NextPlayer do. A command without an arm yields
    /// Key.None.
    /// </summary>
    public static Key Of(Command command) =>
        command switch
        {
            Command.Forward => Keys.Forward,
            Command.Left => Keys.Leftward,
            Command.Backward => Keys.Backward,
            Command.Right => Keys.Rightward,
            Command.Run => Key.LeftShift,
            Command.Jump or Command.NextPlayer => Keys.Jump,
            Command.Fire => Key.MouseLeft,
            Command.Aim => Key.MouseRight,
            Command.Reload => Key.R,
            Command.Primary => Key.One,
            Command.Secondary => Key.Two,
            Command.Melee => Key.V,
            Command.Ability => Key.Q,
            Command.Grenade => Key.G,
            Command.Medkit => Key.H,
            Command.PickUp => Key.E,
            Command.Scores => Key.Tab,
            Command.Back => Key.Back,
            Command.Chat => Key.T,
            Command.FullScreen => Keys.FullScreen,
            _ => Key.None,
        };

    /// <summary>
    /// DesktopKeys uses this for single actions such as a reload, and Held for states that last,
    /// such as fire or aim.
    /// </summary>
    public static bool Pressed(Command command) => Keys.Pressed(Of(command));

    public static bool Held(Command command) => Keys.Held(Of(command));
}
