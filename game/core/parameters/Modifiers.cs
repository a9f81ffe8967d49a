namespace Parameters.Core;

/// <summary>
/// A stat modifier: applied on each read, or once through <see cref="Parameter.Change"/>. Compared by value.
/// </summary>
public interface IModifyStrategy
{
    float Apply(float value);
}

public sealed record Add : IModifyStrategy
{
    private readonly float _add;

    public Add(float amount) => _add = amount;

    public float Apply(float value) => _add + value;

    public override string ToString() => $"Add {_add}";
}

public sealed record Multiply : IModifyStrategy
{
    private readonly float _multiplier;

    public Multiply(float factor) => _multiplier = factor;

    public float Apply(float value) => _multiplier * value;

    public override string ToString() => $"Multiply {_multiplier}";
}

/// <summary>Adds a percentage of the value: 50 multiplies it by 1.5.</summary>
public sealed record Percent : IModifyStrategy
{
    private readonly float _percent;

    public Percent(float percent) => _percent = percent / 100;

    public float Apply(float value) => _percent * value + value;
}
