using static Grimwall.Scripts.DataTransfer.NadirDataModel.Catalog.Characters.Names;

namespace Equipment.Items;

/// <summary>An ultimate's device, which is aimed while the button is held and thrown on release.</summary>
public class UltaProjectileItem : PlayerProjectile
{
    public const string ANIM_TRIGGER_START = "UltaPausedStart";
    public const string ANIM_TRIGGER_END = "UltaPausedEnd";
    public const string ANIM_CHARACTER_NUMBER = "Character_Number";
    public static readonly int UltaPausedStart = Animator.Hash(ANIM_TRIGGER_START);
    public static readonly int UltaPausedEnd = Animator.Hash(ANIM_TRIGGER_END);
    public static readonly int CharacterNumber = Animator.Hash(ANIM_CHARACTER_NUMBER);

    /// <summary>Whether the device is equipped and aimed, and whether the throw has been requested.</summary>
    private bool _ready;
    private bool _started;
    private Routine? _throw;

    public UltaProjectileItem(PlayerController player, Grenade grenadeModel)
        : base(player, Slot.Ulta)
    {
        logic = WeaponFactory.SpawnExplosive(player, grenadeModel);
        myGameObject = logic?.Node;
        consumption = new UltimateConsumptionManager(player);
    }

    public override float ShowTime => HIDE_HANDS_TIME;
    public virtual float WaitTimeAfterEquip => 0;
    public virtual float WaitTimeBeforeThrow => 0;
    public virtual float WaitTimeAfterThrow => 0.2f;

    /// <summary>The throw has been ordered, but the device has not left the hand.</summary>
    public bool IsThrowPending { get; private set; }
    private IPredictableTrajectory? Scenario => Player.ultimate.UltimateScenario as IPredictableTrajectory;

    /// <summary>
    /// Begins a use, before the device is equipped: a cancel counts from here on, also while the weapon is still being put
    /// away.
    /// </summary>
    public void ExpectThrow() => projectileThrowDone = false;

    public override async Task Equip(CancellationToken end, bool pickedUp)
    {
        TakeInHand(WeaponController.WeaponPointRight);
        StartAnimation();
        logic!.SetActive(false);
        await Tasks.Frames(2);
        logic.SetActive(true);
        logic.PlayStartSound();
        await WeaponController.Hands.ShowHands(ShowTime, end);
        if (WeaponFactory.BodyMode == BodyModeType.Arms)
            Aim();
        await UntilThrown(end);
    }

    protected void Aim()
    {
        if (Player.IsDead || projectileThrowDone)
            return;
        logic!.SetToHands();
        WeaponController.NetworkView.Call(nameof(WeaponController.Equip), To.Others, Slot);
        PrepareForUse();
    }

    public void StartAnimation()
    {
        Player.animator.Animator?.SetFloat(CharacterNumber, (float)Player.CharacterModel!.Name.ToEnum<NamesEnum>());
        Player.animator.Animator?.SetTrigger(UltaPausedStart);
    }

    public void OnStartUltimate() => _throw = CoroutineContainer.Start(StartingUltimate());

    /// <summary>Ends the aiming or the throw wherever it stands, and leaves nothing for the next use.</summary>
    public void CancelThrow()
    {
        _throw?.Stop();
        throwRoutine?.Stop();
        _ready = false;
        _started = false;
        IsThrowPending = false;
        projectileThrowDone = true;
        Player.trajectory.Alive()?.Hide();
    }

    protected override IEnumerator ThrowsActionRoutine()
    {
        yield return Yielders.WaitForSeconds(WaitTimeAfterEquip);
        Trajectory trajectory = Player.trajectory!;
        trajectory.Show(Scenario);
        trajectory.Update();
        if (_started)
        {
            trajectory.Update();
            trajectory.Hide();
            Scenario?.EndPrediction();
        }
        _ready = true;
    }

    /// <summary>Let go too early, it is thrown as soon as it can be.</summary>
    public virtual IEnumerator StartingUltimate()
    {
        _started = true;
        IsThrowPending = true;
        while (!_ready)
            yield return null;
        _ready = _started = false;
        logic!.PlayActionSound();
        Player.animator.Animator?.SetTrigger(UltaPausedEnd);
        Player.trajectory!.Hide();
        Scenario?.EndPrediction();
        yield return Yielders.WaitForSeconds(WaitTimeBeforeThrow);
        myGameObject!.Active = false;
        IsThrowPending = false;
        LeaveHand();
        yield return Yielders.WaitForSeconds(WaitTimeAfterThrow);
        projectileThrowDone = true;
        throwRoutine?.Stop();
    }
}

public sealed class RecruitUltaProjectileItem(PlayerController player, Grenade grenadeModel)
    : UltaProjectileItem(player, grenadeModel)
{
    public override float WaitTimeBeforeThrow => 0.45f;
    public override float WaitTimeAfterThrow => 0.4f;
}

public sealed class ClaymoreUltaProjectileItem(PlayerController player, Grenade grenadeModel)
    : UltaProjectileItem(player, grenadeModel)
{
    public override float WaitTimeBeforeThrow => 0.3f;
    public override float WaitTimeAfterThrow => 0.18f;
}

public sealed class ViperUltaProjectileItem(PlayerController player, Grenade grenadeModel)
    : UltaProjectileItem(player, grenadeModel)
{
    public override float WaitTimeBeforeThrow => 0.15f;
    public override float WaitTimeAfterThrow => 0.3f;
    public override float ShowTime => 0.3f;
}
