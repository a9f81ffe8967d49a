namespace Parameters.Core;

public delegate void ValueChangeDelegate<T>(T oldValue, T newValue);

/// A value that tells when it really changes.
public class ReactiveParameter<T>
{
    private T _value = default!;

    public event ValueChangeDelegate<T> OnValueChange = delegate { };

    public ReactiveParameter(T defaultValue) => _value = defaultValue;

    public T Value
    {
        get => _value;
        set
        {
            if (_value is not null && EqualityComparer<T>.Default.Equals(_value, value)) return;
            T before = _value;
            _value = value;
            OnValueChange(before, value);
        }
    }

    /// Drops all who listen.
    public void Release() => OnValueChange = delegate { };
}

public sealed class ReactiveParameterShort(short defaultValue) : ReactiveParameter<short>(defaultValue);
