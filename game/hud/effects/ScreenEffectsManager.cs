/*
 * Lists the started effects and passes each start and stop on to the overlay registered for the
 * type. OnWake fills the dictionary from the template's pairs and hands this manager to each
 * overlay. A start creates an Effect with a fresh id, lists it and gives it to the overlay. On a
 * stop the overlay itself calls RemoveEffect, so Stop leaves the list alone. Disabling the
 * component stops everything, as do the events subscribed to in OnWake.
 */
namespace Grimwall;

public struct EffectGO
{
    public EffectType Type;
    public ScreenEffectBase Object;
}

/// <summary>Starts and stops the local player's full-screen effects: damage, poison, healing and others.</summary>
public sealed class ScreenEffectsManager : Component
{
    [FromTemplate]
    private List<EffectGO> _effectsGO = [];
    private readonly Dictionary<EffectType, ScreenEffectBase> _effectsDictionary = [];
    private readonly List<Effect> _activeEffects = [];
    /// <summary>
    /// The last id given out. It is raised before use, so the first effect gets 1.
    /// </summary>
    private int _id;

    public static ScreenEffectsManager? Instance
    {
        get => field.Alive();
        private set;
    }

    protected override void OnWake()
    {
        Instance ??= this;
        // Widens the node to the screen's aspect ratio: 1920 by 1080 gives an X scale of about
        // 1.78.
        Node.LocalScale = new((float)Screen.Width / Screen.Height, 1, 1);
        foreach (EffectGO pair in _effectsGO)
        {
            // Add throws on a repeated key, so a type may occur only once in the template's list.
            _effectsDictionary.Add(pair.Type, pair.Object);
            pair.Object.Init(this);
        }
        Events.onQuitBattle += StopAllEffects;
        Events.OnMatchStarted += StopAllEffects;
        Events.OnMatchCompleted += StopAllEffects;
        Events.OnMatchAbandoned += StopAllEffects;
        Events.OnChangeCharacterMine += StopAllEffects;
    }

    protected override void OnDisable() => StopAllEffects();

    protected override void OnDestroy()
    {
        Events.onQuitBattle -= StopAllEffects;
        Events.OnMatchStarted -= StopAllEffects;
        Events.OnMatchCompleted -= StopAllEffects;
        Events.OnMatchAbandoned -= StopAllEffects;
        Events.OnChangeCharacterMine -= StopAllEffects;
    }

    /// <summary>Starts an effect and returns the id with which to stop it.</summary>
    public int StartEffect(EffectType type)
    {
        Effect effect = Add(type);
        if (_effectsDictionary.TryGetValue(type, out ScreenEffectBase? shown))
            shown.StartEffect(effect);
        return effect.Id;
    }

    public int StartEffect(EffectType type, object data)
    {
        Effect effect = Add(type);
        if (_effectsDictionary.TryGetValue(type, out ScreenEffectBase? shown))
            shown.StartEffect(effect, data);
        return effect.Id;
    }

    /// <summary>
    /// Runs before the overlay is looked up, so a type without an overlay gets an id and a place in
    /// the list too.
    /// </summary>
    private Effect Add(EffectType type)
    {
        var effect = new Effect(++_id, type);
        _activeEffects.Add(effect);
        return effect;
    }

    /// <summary>
    /// The id serves only to find the type, whose single overlay is then stopped. An id that is no
    /// longer listed does nothing.
    /// </summary>
    public void StopEffectById(int id)
    {
        if (GetActiveEffectById(id) is { } effect)
            Stop(effect.Type);
    }

    public void StopEffectByType(EffectType type)
    {
        if (IsEffectActive(type))
            Stop(type);
    }

    private void Stop(EffectType type)
    {
        // An overlay that isn't started is passed over, and so is a type without one, for which
        // the lookup gives null.
        if (_effectsDictionary.GetValueOrDefault(type) is { IsStarted: true } shown)
            shown.StopEffect();
    }

    public void StopAllEffects()
    {
        // Emptied first, so the RemoveEffect calls that come from the overlays below find nothing
        // left to remove.
        _activeEffects.Clear();
        foreach (EffectType type in _effectsDictionary.Keys)
            Stop(type);
    }

    /// <summary>
    /// Fits an event that passes these three values; they have no influence on the stop.
    /// </summary>
    public void StopAllEffects(short character, short head, short body) => StopAllEffects();

    public bool IsEffectActive(EffectType type) => GetActiveEffectByType(type) is not null;

    public Effect? GetActiveEffectById(int id) => _activeEffects.Find(effect => effect.Id == id);

    public Effect? GetActiveEffectByType(EffectType type) => _activeEffects.Find(effect => effect.Type == type);

    public void RemoveEffect(Effect effect) => _activeEffects.Remove(effect);
}
