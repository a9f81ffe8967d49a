namespace Utils.Core;

/// <summary>A flag that toggles each time it is read.</summary>
public struct Trigger(bool value)
{
    private bool _value = value;

    public bool Value
    {
        get
        {
            bool value = _value;
            _value = !value;
            return value;
        }
        set => _value = value;
    }
}
