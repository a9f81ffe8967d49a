/*
 * Two observable value holders, one per namespace, whose setters drop equal writes, store the
 * value and then raise OnValueChange with the old and new values. They differ in construction: the
 * first starts at the constructor's argument, the second only keeps that argument aside.
 */
namespace Parameters.Core
{
    public delegate void ValueChangeDelegate<T>(T oldValue, T newValue);

    /// <summary>An observable value that raises an event when it changes.</summary>
    public class ReactiveParameter<T>
    {
        private T _value = default!;

        /// <summary>
        /// Starts with an empty handler, so the setter can raise it without a null check.
        /// </summary>
        public event ValueChangeDelegate<T> OnValueChange = delegate { };

        public ReactiveParameter(T defaultValue) => _value = defaultValue;

        public T Value
        {
            get => _value;
            set
            {
                // A null current value skips the comparison, so writing null over null still
                // raises the event.
                if (_value is not null && EqualityComparer<T>.Default.Equals(_value, value))
                    return;
                T before = _value;
                _value = value;
                // Raised after the store, so handlers that read Value already see the new one.
                OnValueChange(before, value);
            }
        }

        /// <summary>Removes all subscribers.</summary>
        public void Release() => OnValueChange = delegate { };
    }

    public sealed class ReactiveParameterShort(short defaultValue) : ReactiveParameter<short>(defaultValue);
}

namespace Logic.Parameters
{
    public delegate void ValueChangeDelegate<T>(T oldValue, T newValue);

    /// <summary>
    /// An observable value that raises an event when it changes. It starts at zero, whatever its default is.
    /// </summary>
    public class ReactiveParameter<T>
    {
        private T _defaultValue = default!;
        private T _value = default!;

        public event ValueChangeDelegate<T> OnValueChange = delegate { };

        /// <summary>
        /// Leaves _value alone: after new(5) an int reads 0, so writing 0 raises nothing and
        /// writing 5 raises (0, 5).
        /// </summary>
        public ReactiveParameter(T defaultValue) => SetDefaultValue(defaultValue);

        protected virtual void SetDefaultValue(T value) => _defaultValue = value;

        public T Value
        {
            get => _value;
            set
            {
                if (_value is not null && EqualityComparer<T>.Default.Equals(_value, value))
                    return;
                T before = _value;
                _value = value;
                OnValueChange(before, value);
            }
        }
    }
}
