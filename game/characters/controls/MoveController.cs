namespace CharacterPrefabSystem;

/// <summary>Base of the movement input for one kind of device.</summary>
public abstract class MoveController
{
    protected float _timeInSprint;

    /// <summary>The horizontal movement in world space; its length is 1 at a run.</summary>
    public abstract Vector3 InputMovement();
    public abstract bool IsJumpCommand { get; }
    public abstract void OnControlUpdate();
    public abstract void Reset();

    protected static WeaponController? Weapons => GlobalVariables.MyWeaponController;

    /// <summary>The player can't run while reloading or aiming, or within a second of a shot.</summary>
    public static bool CanRun() =>
        Weapons is { TimeFromLastShot: > 1, CurrentWeapon: { Reloading: false } } && !CameraController.IsScopeEnabled;
}

public sealed class DesktopMoveController(Node myPlayer) : MoveController
{
    /// <summary>Below the threshold from which on it counts as running.</summary>
    private const float WALK = 0.81f;

    public override Vector3 InputMovement()
    {
        if (!Keys.CursorLocked || !myPlayer.IsAlive())
            return Vector3.Zero; // the keys are for a window
        Vector3 way = Space.Normal(new(Keys.Axis("Horizontal"), 0, Keys.Axis("Vertical")));
        _timeInSprint = KeyMap.Held(Command.Run) ? _timeInSprint + Clock.Delta : 0;
        return Vector3.Transform(way, myPlayer.Rotation) * (_timeInSprint > 0 && CanRun() ? 1 : WALK);
    }

    public override bool IsJumpCommand => Keys.CursorLocked && Keys.Pressed("Jump");

    public override void OnControlUpdate() { }

    public override void Reset() { }
}
