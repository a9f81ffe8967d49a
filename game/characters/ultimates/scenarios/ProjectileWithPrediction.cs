/*
 * Aims and throws an ultimate's device and marks where it will land. A press readies the item in
 * the ultimate slot and starts equipping it; a release, if that press was accepted, hands the
 * throw to the item and spends the charge. Death, a cancelled aim or UnBind drops the throw
 * instead. The subclasses override Predict to place the shared marker differently; the constructor
 * makes that marker and UnBind destroys it, so a scenario can't be bound again afterwards.
 */
using Equipment.Items;
using static Grimwall.Scripts.DataTransfer.NadirDataModel.Catalog.Characters;

namespace Ultimate.Scenaries;

/// <summary>The scenario of a device that is aimed while the button is held and thrown at its release.</summary>
public class ProjectileWithPrediction : EventUltimateScenario, IPredictableTrajectory
{
    public const string PATH_PREDICTION = "Equipment/Grenade/Projectile/Prediction/";

    /// <summary>The marker shows only within so many metres above or below the player's feet.</summary>
    private const float MARKER_HEIGHT = 1;

    protected readonly Node endPointObject;
    private readonly string _characterName;
    private readonly float _throwPower;
    private bool _isAiming;

    public ProjectileWithPrediction(string characterName, UltimateComponent ultimateComponent, float throwPower)
        : base(characterName, ultimateComponent)
    {
        _characterName = characterName;
        _throwPower = throwPower;
        endPointObject = PrefabLoader.LoadObject<Template>($"{PATH_PREDICTION}{characterName}EndPoint")!.Instantiate();
        endPointObject.Active = false;
    }

    protected PlayerController Player => ultimateComponent.Player;
    protected Trajectory Trajectory => Player.trajectory!;
    public UltaProjectileItem? UltimateEquipment => Player.Inventory?.GetItem(Slot.Ulta) as UltaProjectileItem;

    public override void Bind()
    {
        base.Bind();
        Events.OnMyDeath += DropThrow;
        UltaView.OnPlanningCancel += DropThrow;
    }

    public override void UnBind()
    {
        base.UnBind();
        Events.OnMyDeath -= DropThrow;
        UltaView.OnPlanningCancel -= DropThrow;
        DropThrow();
        endPointObject.Alive()?.Destroy();
    }

    // ---- press and release

    public override void OnPlanningModeStart()
    {
        if (Player.IsDead || Player.Inventory is not { EquipInProgress: false } inventory)
            return;
        UltimateEquipment?.ExpectThrow();
        inventory.Equip(Slot.Ulta, false, null);
        // No equip was in progress at the guard above, so true means that this call began one.
        // Otherwise the release is ignored and the charge stays.
        _isAiming = inventory.EquipInProgress;
        UltaView?.SetActiveHoldLabel();
    }

    public override void OnStartUltimate()
    {
        if (!_isAiming)
            return;
        _isAiming = false;
        EndPrediction();
        UltimateEquipment?.OnStartUltimate();
        // Called directly, not by the hands' animation as in the base class, so the cooldown
        // already runs while the device may still be in his hand; DropThrow gives the charge back
        // in that case.
        OnEvent();
        ultimateComponent.AnnounceUse();
    }

    /// <summary>Who is stopped before the device has left his hand keeps the charge.</summary>
    private void DropThrow()
    {
        _isAiming = false;
        EndPrediction();
        if (UltimateEquipment is not { } item)
            return;
        // At zero the running count ends on its next step and jumps to the maximum, and that
        // change from zero makes the button ready.
        if (item.IsThrowPending)
            cooldowner.Cooldown.ToMin();
        item.CancelThrow();
    }

    // ---- the marker

    protected PredictionResult PredictArc() =>
        _characterName == Names.Viper
            ? Trajectory.GetGrenadeFromSideTrajectory(_throwPower)
            : Trajectory.GetPlacebleTrajectory(_throwPower);

    public virtual void Predict()
    {
        PredictionResult result = PredictArc();
        Trajectory.DropToFloor();
        bool lands = result.LastPoint.IsValidAndValuable();
        if (lands)
            endPointObject.Position = result.LastPoint;
        endPointObject.Rotation = Player.Node.Rotation;
        // With the feet at 2.0, a landing at 2.6 shows the marker, and one at 3.5, or at exactly
        // 3.0, hides it.
        endPointObject.Active = lands && MathF.Abs(result.LastPoint.Y - Player.Node.Position.Y) < MARKER_HEIGHT;
    }

    public virtual void EndPrediction() => endPointObject.Alive()?.Active = false;
}

/// <summary>The scenario of a device that sticks to the first surface that it meets.</summary>
public sealed class StickableProjectileWithPrediction(
    string characterName,
    UltimateComponent ultimateComponent,
    float throwPower
) : ProjectileWithPrediction(characterName, ultimateComponent, throwPower)
{
    /// <summary>
    /// Takes the first contact instead of the last point and sets no height limit, so the marker
    /// can lie on a wall. A zero contact point counts as no contact and hides it.
    /// </summary>
    public override void Predict()
    {
        PredictionResult result = PredictArc();
        bool sticks = !Space.Same(result.FirstContactPoint, Vector3.Zero);
        endPointObject.Active = sticks;
        if (!sticks)
            return;
        endPointObject.Position = result.FirstContactPoint;
        endPointObject.Up = result.FirstContactNormal;
    }
}
