namespace Logic.DataStructure;

/// Announces a new value.
public sealed class ValueChange<T>(T newValue) : EventArgs
{
    public T Value { get; } = newValue;
}
