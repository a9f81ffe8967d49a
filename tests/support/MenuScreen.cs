/*
 * Finds nodes by name below the active window and presses them, then runs the loop so that the
 * menu can react before the next look.
 */
using Xunit;

/// <summary>Looks at the top window of the menu and presses its buttons, as a player would.</summary>
public static class MenuScreen
{
    public static Node Top => WindowsController.ActiveWindow!.Node;

    public static Node? Shown(string name, Node? within = null) =>
        (within ?? Top).GetAllBelow<Rect>().Find(rect => rect.Node.Name == name)?.Node;

    public static void Settle() => Loop.Run(0.6f);

    public static void Press(params string[] buttons)
    {
        // Top is read anew for each name, so a button may open the window that holds the next one.
        foreach (string name in buttons)
        {
            Assert.True(Shown(name) is not null, $"{Top.Name} shows no {name}");
            Shown(name)!.Get<Button>()!.Press();
            Settle();
        }
    }

    public static void PressTwice(string name)
    {
        // Looked up once, so the second press reaches the same button even if the first changes
        // the top window.
        Button button = Shown(name)!.Get<Button>()!;
        button.Press();
        button.Press();
        Settle();
    }

    public static void Escape()
    {
        Keys.Press(Key.Back);
        Keys.Release(Key.Back);
        Settle();
    }
}
