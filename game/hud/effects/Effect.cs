namespace Grimwall;

/// <summary>One started instance of a screen effect.</summary>
public sealed class Effect(int id, EffectType type)
{
    public int Id { get; } = id;
    public EffectType Type { get; } = type;
}
