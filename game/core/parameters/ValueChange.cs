namespace Logic.DataStructure;

/// Event arguments that carry the new value.
public sealed class ValueChange<T>(T newValue) : EventArgs
{
    public T Value { get; } = newValue;
}
