namespace Grimwall;

/// One started instance of a screen effect.
public sealed class Effect(int id, EffectType type)
{
    public int Id { get; } = id;
    public EffectType Type { get; } = type;
}
