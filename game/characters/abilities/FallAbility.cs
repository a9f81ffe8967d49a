/*
 * On the controlling client, checks every frame whether to begin the pose or, once grounded, to
 * end it; other clients have no check of their own and follow the base class's calls.
 */
namespace CharacterPrefabSystem;

/// <summary>Plays the falling pose while the character is off the ground.</summary>
public sealed class FallAbility : AbilitiesBase
{
    public float _minFallHeight = 0.4f;
    public int _layers = Layers.Map;

    public override bool CanStart() =>
        base.CanStart() && !_controller.movement.Grounded && !_controller.IsDead && IsHighUp;

    /// <summary>
    /// With 0.4, ground 0.3 below the root is hit and starts no fall, so small steps don't trigger
    /// the pose.
    /// </summary>
    private bool IsHighUp => !Physics.Ray(_controller.Node.Position, -Vector3.UnitY, _minFallHeight, _layers);

    public override void UpdateMine()
    {
        if (_working)
        {
            if (_controller.movement.Grounded)
                StopAbility();
        }
        else if (CanStart())
            StartAbility();
    }

    public override void StartAbility()
    {
        base.StartAbility();
        Animate(AbilityIndex, 0);
    }

    /// <summary>1 stands for the landing.</summary>
    public override void StopAbility()
    {
        base.StopAbility();
        Animate(AbilityIndex, 1);
    }
}
