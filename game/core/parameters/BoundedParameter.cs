namespace Parameters.Core;

/// <summary>A stat whose stored value is clamped between a minimum and a maximum.</summary>
public class BoundedParameter : Parameter
{
    public Parameter Min { get; }
    public Parameter Max { get; }

    public BoundedParameter(float current, float min, float max)
        : base(current)
    {
        Min = new(min);
        Max = new(max);
        if (min <= current && current <= max)
            return;
        Log.Error($"Value not in range value {current}, min {min}, max {max}");
        Set(current);
    }

    public override float Value
    {
        get => base.Value;
        set
        {
            float min = Min.Value,
                max = Max.Value;
            base.Value = value >= min ? Math.Min(value, max) : min; // NaN fails the comparison and becomes the minimum
        }
    }

    public bool IsMin => Space.Near(Value, Min.Value);
    public bool IsMax => Space.Near(Value, Max.Value);

    /// <summary>0 at the minimum, 1 at the maximum.</summary>
    public float Normalize => Max.Value == Min.Value ? 0 : (Value - Min.Value) / (Max.Value - Min.Value);

    public void ToMax() => Value = Max.Value;

    public void ToMin() => Value = Min.Value;

    public void Set(float value) => Value = value;
}
