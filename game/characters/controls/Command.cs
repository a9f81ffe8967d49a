namespace Grimwall;

/// <summary>What a player can ask for with a key or a mouse button. <see cref="KeyMap"/> says with which.</summary>
public enum Command
{
    None,
    Forward,
    Left,
    Backward,
    Right,
    Run,
    Jump,
    Fire,
    Aim,
    Reload,
    Primary,
    Secondary,
    Melee,
    Ability,
    Grenade,
    Medkit,
    PickUp,
    NextPlayer,
    Scores,
    Back,
    Chat,
    FullScreen,
}
