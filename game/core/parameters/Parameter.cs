namespace Parameters.Core;

/// <summary>A stat: a base value, read through its modifiers in the order they were added.</summary>
public class Parameter(float value)
{
    public readonly struct ValueChange(float oldValue, float newValue)
    {
        public readonly float oldValue = oldValue;
        public readonly float newValue = newValue;
    }

    private readonly List<IModifyStrategy> modifiers = [];
    private ObscuredFloat value = value;

    /// <summary>Raised on every write of the base value, even when it stays the same.</summary>
    public event EventHandler<ValueChange>? ValueChanged;

    public virtual float Value
    {
        get
        {
            float result = value;
            foreach (IModifyStrategy modifier in modifiers)
                result = modifier.Apply(result);
            return result;
        }
        set
        {
            float before = this.value;
            this.value = value;
            if (ValueChanged is not null)
                OnValueChanged(new(before, value));
        }
    }

    public static implicit operator float(Parameter parameter) => parameter.Value;

    public void Modify(IModifyStrategy modifier) => modifiers.Add(modifier);

    /// <summary>Takes away the first modifier that equals this one.</summary>
    public void Remove(IModifyStrategy modifier) => modifiers.Remove(modifier);

    /// <summary>Changes the stored value once.</summary>
    public void Change(IModifyStrategy modifier) => Value = modifier.Apply(value);

    public void Plus(float amount) => Value = value + amount;

    public void Minus(float amount) => Value = value - amount;

    public void OnValueChanged(ValueChange change) => ValueChanged?.Invoke(this, change);
}
