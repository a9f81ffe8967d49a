/*
 * Fills each wave from two sources: a fallen body of the right type if one is queued, or else a
 * new bot from BattlePoolBots. Create starts a routine that goes through the wave's rows, common
 * enemies before legends, tuning one shared rule for each group. OnBotDead feeds the queues and
 * the defeat counts; bodies still unused when the wave is complete are hidden.
 */
using System.Diagnostics.CodeAnalysis;

namespace Grimwall;

/// <summary>Creates the bots of the survival waves. The fallen rise again in later waves.</summary>
public sealed class InsanityPoolBots
{
    public const string TEMPLATE_NAME = "BotInsanity";
    public const string TEMPLATE_LEGENDARY_NAME = "BotBossInsanity";
    private const short CHARACTER = 7;
    private const float HEALTH_PER_WAVE = 0.2f;
    private const float CREATION_PAUSE = 0.3f;
    private const int ROTATION_MULTIPLIER = 4;

    private readonly BotRule _botRule = GetNewDefaultBotRule();
    /// <summary>
    /// Keyed by the exact class, so a common body never returns as a legend or the reverse.
    /// </summary>
    private readonly Dictionary<Type, Queue<InsanityBot>> _deadBots = [];

    /// <summary>The pause between two bots; none in the first wave, which the loading screen waits for.</summary>
    private float _waitForSeconds;

    /// <summary>
    /// Includes the legends, which are also counted separately below.
    /// </summary>
    public int DefeatedBots { get; private set; }
    public int DefeatedLegendBots { get; private set; }
    public bool IsCreationBotFinished { get; private set; }

    public static BotRule GetNewDefaultBotRule()
    {
        // Cloned, because the multiplication would otherwise change the catalog's own rule.
        BotRule rule = PropManager.Clone(DB.BotRules.GetDefault(isAlly: false));
        rule.RotationSpeed *= ROTATION_MULTIPLIER;
        return rule;
    }

    public void Create(InsanityWaveData wave) => BattleController.Controller!.StartRoutine(BotCreation(wave));

    private IEnumerator BotCreation(InsanityWaveData wave)
    {
        IsCreationBotFinished = false;
        if (wave.Num != 1)
            _waitForSeconds = CREATION_PAUSE;
        float toughness = HEALTH_PER_WAVE * wave.Num;
        foreach (InsanityWaveEnemyData row in wave.InsanityWaveEnemyData)
        {
            _botRule.ChangePlayerLevel(row.Level).SetRangedWeaponLevel();
            // The factor grows with the wave: in wave 5 it is 0.6 + 0.2 * 5 = 1.6 for common
            // enemies, and 2 + 1 = 3 for legends.
            _botRule.HealthMod *= InsanityController.HEALTH_COEFF + toughness;
            // Waits until the whole group is out before the shared rule is changed for the
            // legends.
            yield return BotCreation<InsanityBotCommon>(_botRule, row.CommonCount, TEMPLATE_NAME);

            _botRule.ChangePlayerLevel(row.Level);
            _botRule.MinWeaponLevel = _botRule.PlayerLevel;
            _botRule.HealthMod *= InsanityController.HEALTH_BOSS_COEFF + toughness;
            yield return BotCreation<InsanityBotBoss>(_botRule, row.BossesCount, TEMPLATE_LEGENDARY_NAME);
        }
        // Comes last, so that bodies needed by this wave can still rise where they fell; a hidden
        // one returns at a spawn point.
        HideAllDeadBots();
        IsCreationBotFinished = true;
    }

    private IEnumerator BotCreation<T>(BotRule rule, int count, string templateName)
        where T : InsanityBot
    {
        // a copy, because the bots keep it while the pool's rule changes
        var request = new BotCreationData(
            PropManager.Clone(rule),
            templateName,
            InsanityController.BOTS_TEAM,
            CHARACTER
        );
        for (int i = 0; i < count; i++)
        {
            CreateBot<T>(request);
            yield return Yielders.WaitForSeconds(_waitForSeconds);
        }
    }

    private void CreateBot<T>(BotCreationData request)
        where T : InsanityBot
    {
        if (TryGetDeadBot(out T? bot))
        {
            // The new strength is set before the rebirth, so the bot rises with this wave's
            // values.
            bot.ForceSetData(BotData.Create(request, insanity: true));
            bot.ForceRebirth();
        }
        else
            BattlePoolBots.AddBot(request);
    }

    private bool TryGetDeadBot<T>([NotNullWhen(true)] out T? bot)
        where T : InsanityBot
    {
        // The longest dead comes first. An absent or empty queue gives null, and the caller makes
        // a new bot.
        bot = _deadBots.GetValueOrDefault(typeof(T)) is { Count: > 0 } dead ? (T)dead.Dequeue() : null;
        return bot is not null;
    }

    public void OnBotDead(InsanityBot bot, bool isLegend)
    {
        DefeatedBots++;
        if (isLegend)
            DefeatedLegendBots++;
        if (!_deadBots.TryGetValue(bot.GetType(), out Queue<InsanityBot>? dead))
            _deadBots[bot.GetType()] = dead = new();
        // A bot killed while its wave is still being created can already be used again in that
        // wave.
        dead.Enqueue(bot);
    }

    public void HideAllDeadBots()
    {
        foreach (InsanityBot bot in _deadBots.Values.SelectMany(dead => dead))
            bot.Disable();
    }
}
