namespace Logic.DataStructure;

/// <summary>Event arguments that carry the new value.</summary>
public sealed class ValueChange<T>(T newValue) : EventArgs
{
    public T Value { get; } = newValue;
}
