/*
 * Runs timed damage on one character and keeps its visible effects in step. TakeDamageOverTime
 * makes room for the type, switches the side effects on and starts Tick, which sends each portion
 * through the character's DamageGetterPlayer. The tint is set on the dealer's client, while the
 * veil is switched by a remote call to the victim's owner, who records each poisoner in
 * _poisoners. Death clears the ticks, the poisoners and the veil together. Init must run once the
 * player's record exists, since it subscribes to it.
 */
using static Grimwall.Scripts.DataTransfer.NadirDataModel.Catalog.Characters;

namespace DamageSystem;

/// <summary>
/// Deals a character damage in ticks, past his armour: poison, and the cost of the stimulant. The ticks run on the
/// dealer's client; the victim's own client only shows the veil.
/// </summary>
public sealed class DamageOverTimeController : NetworkComponent
{
    public const int TICKS_DEFAULT = 100;

    [FromTemplate]
    private PlayerController player;
    /// <summary>
    /// Holds at most one entry per damage type, since MakeRoomFor searches before it adds; stacked
    /// effects share an entry.
    /// </summary>
    private readonly List<DamageOverTime> _tickingDamage = [];
    /// <summary>
    /// An id stored here means that the effect is showing, and it is needed to stop it.
    /// </summary>
    private readonly Dictionary<DamageType, int> _visualEffectIds = [];

    /// <summary>The actor numbers of those who poison the local player. His veil ends with the last of them.</summary>
    private readonly HashSet<int> _poisoners = [];

    public void Init()
    {
        player.VirtualPlayer.IsDeadChanged += CheckDeath;
        // the player's record may hear of his death a moment later
        player.CharacterEvents.onDeath += RemoveEffectsOnResp;
        Events.OnPhotonPlayerDisconnected += OnPlayerLeft;
    }

    protected override void OnDestroy()
    {
        player.VirtualPlayer?.IsDeadChanged -= CheckDeath;
        Events.OnPhotonPlayerDisconnected -= OnPlayerLeft;
    }

    private void Trace(string message) => ZQDebug.Log($"{this} :: {message}", LogContext.TickingDamage);

    // ---- ticks

    /// <summary>The first tick falls at once. The effect replaces a running one, unless its type stacks.</summary>
    public void TakeDamageOverTime(DamageInfo info, float tickDuration, RayHit hit, int countTicks)
    {
        Trace("Get dot");
        DamageType type = info.DamageType;
        bool isImmune = type == DamageType.SmokeDOT && player.CharacterModel?.Name == Names.Viper;
        if (isImmune || player.IsDead)
            return;
        // Must come before the side effects are switched on: clearing a running effect switches
        // them off, and in the other order the new poison would have no tint.
        DamageOverTime effects = MakeRoomFor(type);
        Trace("enabling side effects");
        SwitchSideEffects(type, true);
        if (StartRoutine(Tick(effects, info, tickDuration, hit, countTicks)) is { } routine)
            Trace($"dot added with result {effects.AddDOT(routine)}");
    }

    private DamageOverTime MakeRoomFor(DamageType type)
    {
        Trace("try to add dot");
        if (Find(type) is not { } effects)
        {
            Trace("dot type didn't exist");
            // Only HealerDOT stacks; with other types a new effect replaces the old one.
            effects = new(this, type, isStackable: type == DamageType.HealerDOT);
            _tickingDamage.Add(effects);
            return effects;
        }
        Trace("dot type already exists");
        if (!effects.HasRoom)
        {
            Trace("can't add dot, clearing dots list and repeat");
            effects.RemoveAllDOTs();
        }
        return effects;
    }

    private DamageOverTime? Find(DamageType type)
    {
        foreach (DamageOverTime effects in _tickingDamage)
            if (effects.DamageType == type)
                return effects;
        return null;
    }

    /// <summary>True if a new effect of this type would not tick sooner than the running one.</summary>
    public bool IsTickDue(DamageType type) =>
        Find(type) is not { } effects || Clock.Time >= effects.NextTick - Clock.Slack;

    /// <summary>
    /// The wait follows the last tick too: 3 ticks of 0.5 seconds deal damage at 0, 0.5 and 1, and
    /// the side effects end at 1.5. Death ends the loop early. A finished routine stays in DOTList
    /// until the effects are next cleared, so for a type that doesn't stack HasRoom remains false
    /// till then.
    /// </summary>
    private IEnumerator Tick(DamageOverTime effects, DamageInfo info, float tickDuration, RayHit hit, int countTicks)
    {
        Trace("Dot started");
        for (int left = countTicks; left > 0 && !player.IsDead; left--)
        {
            Trace($"take not infinite damage, ticks left {left}");
            // Set before the damage goes out, so IsTickDue already counts from this tick.
            effects.NextTick = Clock.Time + tickDuration;
            player.damageGetterPlayer.TakeClearDamage(info, hit);
            yield return Yielders.WaitForSeconds(tickDuration);
        }
        // A stopped routine doesn't get here, which is why RemoveAllDOTs switches the side effects
        // off itself.
        SwitchSideEffects(info.DamageType, false);
    }

    /// <summary>
    /// Dropping the entry also drops its NextTick, so IsTickDue is true for this type right away.
    /// </summary>
    public void RemoveEffectByType(DamageType type)
    {
        if (Find(type) is { } effects)
        {
            effects.RemoveAllDOTs();
            _tickingDamage.Remove(effects);
        }
        Trace("dictionary cleared");
    }

    /// <summary>
    /// Both death events lead here; the second run finds the lists empty and changes nothing.
    /// Clearing _poisoners ends the veil without waiting for each dealer's call.
    /// </summary>
    public void RemoveEffectsOnResp()
    {
        foreach (DamageOverTime effects in _tickingDamage)
            effects.RemoveAllDOTs();
        _tickingDamage.Clear();
        _poisoners.Clear();
        UpdateVeil();
        Trace("dictionary cleared");
    }

    /// <summary>
    /// The event also reports a return to life, which needs no clearing.
    /// </summary>
    private void CheckDeath(object? sender, ValueChange<bool> isDead)
    {
        if (!isDead.Value)
            return;
        Trace("player dead");
        RemoveEffectsOnResp();
    }

    // ---- what is seen of it

    internal void SwitchSideEffects(DamageType type, bool active)
    {
        SwitchStateSideEffect(type, active);
        SwitchVisualEffect(active, type);
    }

    /// <summary>Tints the poisoned body, on this client only.</summary>
    public void SwitchStateSideEffect(DamageType type, bool active)
    {
        if (type != DamageType.SmokeDOT)
            return;
        if (active)
            player.materialController.EnableMaterial(EffectMaterialType.ViperDamage);
        else
            player.materialController.DisableMaterial(EffectMaterialType.ViperDamage);
    }

    /// <summary>Switches the veil on the victim's own screen.</summary>
    public void SwitchVisualEffect(bool active, DamageType type)
    {
        // A bot has no screen to veil.
        if (player is BotController)
            return;
        Trace("Try to switch visual effects");
        if (player.IsMine)
        {
            // The owner's own client needs no remote call and enters its own actor number.
            SetPoisoner(Network.Client.LocalPlayer.ActorNumber, active, type);
            return;
        }
        Trace("Send rpc");
        NetworkView.Call(nameof(SwitchVisualEffect), To.Owner, active, type);
    }

    /// <summary>
    /// Receives the call on the victim's client. The poisoner is whoever sent it, not an argument,
    /// and calls that don't come from an enemy are ignored.
    /// </summary>
    [RemoteCall]
    private void SwitchVisualEffect(bool active, int type)
    {
        if (player is { IsMine: true, IsCallFromEnemy: true } and not BotController)
            SetPoisoner(Network.Caller.ActorNumber, active, (DamageType)type);
    }

    /// <summary>
    /// A dealer who has left can't send the call that ends his poison, so his number is taken out
    /// here.
    /// </summary>
    private void OnPlayerLeft(RoomPlayer member) => SetPoisoner(member.ActorNumber, false, DamageType.SmokeDOT);

    /// <summary>
    /// With actors 3 and 5 in the set, the end of 3's poison leaves the veil up; it goes when 5 is
    /// removed as well. Adding a number twice has no effect, so one removal is enough.
    /// </summary>
    private void SetPoisoner(int actorNumber, bool active, DamageType type)
    {
        if (type != DamageType.SmokeDOT)
            return;
        // A call that arrives after death removes the poisoner instead, so it can't bring the veil
        // back.
        if (active && !player.IsDead)
            _poisoners.Add(actorNumber);
        else
            _poisoners.Remove(actorNumber);
        UpdateVeil();
    }

    /// <summary>
    /// Compares the set with the stored id and acts only when they disagree, so it may be called
    /// after any change and won't start a second veil.
    /// </summary>
    private void UpdateVeil()
    {
        if (ScreenEffectsManager.Instance is not { } screen)
            return;
        if (_poisoners.Count > 0 && !_visualEffectIds.ContainsKey(DamageType.SmokeDOT))
        {
            Trace("add effect for me");
            _visualEffectIds[DamageType.SmokeDOT] = screen.StartEffect(EffectType.Poison);
        }
        else if (_poisoners.Count == 0 && _visualEffectIds.Remove(DamageType.SmokeDOT, out int effect))
            screen.StopEffectById(effect);
    }
}
