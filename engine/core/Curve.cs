/*
 * Interpolates between keys with cubic Hermite pieces. The constructor checks the keys and
 * computes a slope for each, and At finds the piece around a time and blends its two end values
 * and slopes. The three arrays run in parallel, and their times must stay strictly ascending,
 * which TryMoveKey also preserves. TryMoveKey changes the curve in place, so everyone who holds it
 * sees the change.
 */
namespace Engine;

/// <summary>
/// A smooth curve through its keys that never overshoots them, constant before the first and after the last. In
/// templates "0 0, 0.3 1, 1 0": time and value of each key.
/// </summary>
public sealed class Curve : IParsable<Curve>
{
    private readonly float[] _times;
    private readonly float[] _values;
    private readonly float[] _slopes;

    public Curve(params ReadOnlySpan<(float Time, float Value)> keys)
    {
        if (keys.Length == 0)
            throw new ArgumentException("A curve needs a key");
        _times = new float[keys.Length];
        _values = new float[keys.Length];
        for (int i = 0; i < keys.Length; i++)
            (_times[i], _values[i]) = keys[i];
        // Equal times are refused too, as Slope divides by the time between neighbours.
        for (int i = 1; i < keys.Length; i++)
            if (_times[i] <= _times[i - 1])
                throw new ArgumentException("The keys of a curve must follow each other in time");
        _slopes = new float[keys.Length];
        for (int i = 0; i < keys.Length; i++)
        {
            // An end key uses its only neighbouring slope for both sides. Slopes 1 and 3 give 1.5;
            // opposite signs, as at a peak, give 0, so the curve turns exactly at the key.
            float before = i > 0 ? Slope(i - 1) : Slope(i),
                after = i < keys.Length - 1 ? Slope(i) : before;
            // the harmonic mean keeps rising stretches rising
            _slopes[i] = before * after <= 0 ? 0 : 2 * before * after / (before + after);
        }
    }

    /// <summary>
    /// Slope of the straight line from key i to the next; 0 if there is none, as in a curve of one
    /// key.
    /// </summary>
    private float Slope(int i) =>
        i + 1 < _times.Length ? (_values[i + 1] - _values[i]) / (_times[i + 1] - _times[i]) : 0;

    public float Length => _times[^1];

    public int KeyCount => _times.Length;

    public (float Time, float Value) GetKey(int index) => (_times[index], _values[index]);

    /// <summary>Replaces a key by a flat one. Returns false, and changes nothing, if it would pass a neighbour.</summary>
    public bool TryMoveKey(int index, float time, float value)
    {
        bool followsPrevious = index == 0 || time > _times[index - 1];
        bool precedesNext = index == KeyCount - 1 || time < _times[index + 1];
        if (!followsPrevious || !precedesNext)
            return false;
        _times[index] = time;
        _values[index] = value;
        // Only this key's slope is reset; the neighbours keep theirs.
        _slopes[index] = 0;
        return true;
    }

    public float At(float time)
    {
        // Written as a negation so that NaN also returns the first value.
        if (!(time > _times[0]))
            return _values[0];
        if (time >= _times[^1])
            return _values[^1];
        int i = 0;
        // Needs no bounds check, because time is below the last key here.
        while (_times[i + 1] <= time)
            i++;
        float length = _times[i + 1] - _times[i],
            t = (time - _times[i]) / length,
            rest = 1 - t;
        // Slopes are per unit of time but t runs from 0 to 1, hence the factor length. Halfway
        // between values 0 and 1 with flat ends this gives 0.25 * 2 * 1 = 0.5.
        return rest * rest * ((1 + 2 * t) * _values[i] + t * length * _slopes[i])
            + t * t * ((1 + 2 * rest) * _values[i + 1] - rest * length * _slopes[i + 1]);
    }

    public static Curve Parse(string text, IFormatProvider? format = null)
    {
        string[] keys = text.Split(',', StringSplitOptions.TrimEntries);
        return new([.. keys.Select(key => TextValue.Floats(key, 2)).Select(n => (n[0], n[1]))]);
    }

    public static bool TryParse(string? text, IFormatProvider? format, out Curve result)
    {
        result = null!;
        // Parse reports bad keys by exception, including the constructor's ArgumentException for
        // times out of order; both kinds become false, with result left null.
        try
        {
            result = Parse(text ?? "");
            return true;
        }
        catch (Exception e) when (e is FormatException or ArgumentException)
        {
            return false;
        }
    }
}
