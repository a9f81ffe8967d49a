/*
 * Turns the hits that a bot takes into a target. OnGetDamage notes at each hit who dealt it and
 * who has hit most often; the next check in Holds uses up that note and, if the bot should react,
 * shares the attacker's node. OnTreeComplete ends the subscription and forgets the counts.
 */
namespace BotTrees;

/// <summary>Holds when the bot has been hit since the last tick and should turn on the attacker.</summary>
public sealed class IsGetDamage : ConditionalTask
{
    public Shared<Node> DamageDealer = new();
    public Shared<bool> Result = new();
    public Shared<bool> IsCanAtack = new();
    public Shared<bool> IsEnemyIsVisible = new();

    /// <summary>The number of hits, by the attacker's id.</summary>
    private readonly Dictionary<int, int> _damagesFromEnemies = [];
    private BotController? _botManager;
    private bool _result;
    private int _dealerId;
    private int _dealerIdDangerous;

    protected override void OnStart()
    {
        _botManager = Owner.Get<BotController>()!;
        // the task starts many times, and each hit must count once
        _botManager.CharacterEvents.onGetDamage -= OnGetDamage;
        _botManager.CharacterEvents.onGetDamage += OnGetDamage;
    }

    protected internal override void OnTreeComplete()
    {
        _botManager?.CharacterEvents.onGetDamage -= OnGetDamage;
        _damagesFromEnemies.Clear();
    }

    private void OnGetDamage(DamageInfo hit)
    {
        _result = true;
        _dealerId = hit.DamageDealerId;
        _damagesFromEnemies[_dealerId] = _damagesFromEnemies.GetValueOrDefault(_dealerId) + 1;
        // Counts hits, not damage: after three hits by 7 and one by 9, 7 is the dangerous one,
        // though 9 hit last.
        _dealerIdDangerous = _damagesFromEnemies.MaxBy(attacker => attacker.Value).Key;
    }

    protected override bool Holds()
    {
        if (!_result)
            return false;
        // Used up before the tests below, so a hit that they turn down isn't weighed again at the
        // next tick.
        _result = false;
        bool isHurt = _botManager!.Health.HealthPointPercent <= TestRangeBotSettings.HEALTH_FOR_DANGEROUS;
        // A bot that can already attack a visible enemy turns away from him only if it is low on
        // health and the last hit came from its most frequent attacker.
        bool isInDanger = isHurt && _dealerId == _dealerIdDangerous;
        bool isBusy = IsCanAtack.Value && IsEnemyIsVisible.Value;
        if (isBusy && !isInDanger)
            return false;
        // The attacker may have left, or his character may be gone, since the hit.
        if (Players.GetPlayer(_dealerId)?.PlayerGameObject.Alive() is not { } attacker)
            return false;
        DamageDealer.Value = attacker;
        Result.Value = true;
        return true;
    }
}
