/*
 * Runs a placed mine until it explodes, by countdown or by being shot. AwakeIsMine subscribes to
 * the trigger volume; the first enemy in it makes OnMineTrigger call Triggered remotely, which
 * starts the Countdown that ends in Explode. OnDamaged skips the countdown once the health is used
 * up.
 */
using static Grimwall.Scripts.DataTransfer.NadirDataModel.Catalog.Characters;

namespace Grimwall;

/// <summary>A proximity mine: beeps and explodes when an enemy comes near. It can be shot.</summary>
public sealed class ClaymoreMine : DestructibleDevice
{
    private const int BEEPS = 6;
    private const float BEEP_TIME = 0.2f;

    [FromTemplate]
    private ObjectTarget? _objectTarget;

    [FromTemplate]
    private AudioClip? _beepAudioClip;

    [FromTemplate]
    private Trigger? _mineTrigger;

    [FromTemplate]
    private Node? _light;
    private Routine? _explosionCoroutine;

    protected override To HealthKeepers => To.Owner;

    public static Grenade GetGrenadeModel() =>
        new()
        {
            Name = "ClaymoreMine",
            Icon = "ClaymoreMine",
            Radius = DB.Characters.GetParameter(Names.Claymore, ParameterNames.COMMON_ULTA_GRENADE_RADIUS),
            DamageModifier = DB.Characters.GetParameter(Names.Claymore, ParameterNames.COMMON_ULTA_GRENADE_DAMAGE),
        };

    public override void AwakeIsMine(object?[] instantiationData)
    {
        base.AwakeIsMine(instantiationData);
        _mineTrigger?.OnEnter += OnMineTrigger;
    }

    protected override void OnPlaced()
    {
        if (Players.GetPlayer(_ourPlayer?.ActorNumber ?? 0) is { } owner)
            _objectTarget?.Init(owner, null);
        // Data that is already set is kept; the model built from the character parameters is only
        // a fallback.
        Data ??= GetGrenadeModel();
    }

    protected override void OnSettled() => Node.Layer = GameLayers.DamagableObjects;

    protected override void OnDamaged()
    {
        if (_health <= 0)
            Explode(true);
    }

    private void OnMineTrigger(Collider other)
    {
        if (!DamageColliders.IsEnemy(other))
            return;
        // Unsubscribes before the call, so further enemies don't send it again. The trigger can't
        // be null here, since only its event leads to this method.
        _mineTrigger!.OnEnter -= OnMineTrigger;
        NetworkView.Call(nameof(Triggered), To.All);
    }

    [RemoteCall]
    public void Triggered()
    {
        // Calls from anyone but the owner are ignored, and a repeated call doesn't start a second
        // countdown.
        if (NetworkView.IsCallFromOwner)
            _explosionCoroutine ??= StartRoutine(Countdown());
    }

    private IEnumerator Countdown()
    {
        // Six rounds of 0.2 s delay the explosion by about 1.2 s. The even number of switches
        // leaves the light as it began, and the sound's second argument climbs from 0 to 0.5.
        for (int i = 0; i < BEEPS; i++)
        {
            if (_light.IsAlive())
                _light.Active = !_light.Active;
            InterfaceSoundController.Instance?.PlaySound(_beepAudioClip, i * 0.1f);
            yield return Yielders.WaitForSeconds(BEEP_TIME);
        }
        Explode(true);
    }
}
