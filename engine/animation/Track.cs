/*
 * The constructor works out a slope for each key, and At draws a cubic curve through the two keys
 * around a time. Keys must be non-empty and rise in time.
 */
using System.Numerics;

namespace Engine;

/// <summary>Interpolates the keys of one channel smoothly, without overshooting them.</summary>
internal sealed class Track
{
    public readonly int Channel;
    private readonly (float Time, Vector3 Value)[] _keys;
    private readonly Vector3[] _slopes;

    /// <summary><c>round</c> is the length of a looping clip, or 0 for a clip that plays once.</summary>
    public Track(int channel, (float Time, Vector3 Value)[] keys, float round)
    {
        // Repeats the first value at the end of the loop, so that the curve arrives where it
        // starts again.
        if (round > 0 && keys[^1].Time < round)
            keys = [.. keys, (round, keys[0].Value)];
        Channel = channel;
        _keys = keys;
        _slopes = new Vector3[keys.Length];
        for (int i = 0; i < keys.Length; i++)
        {
            bool first = i == 0,
                last = i == keys.Length - 1;
            // In a loop, the first and last key each borrow the slope across the seam, so the
            // speed does not jump there. Otherwise the outer slope is zero and the ends ease.
            Vector3 before =
                !first ? Slope(i - 1)
                : round > 0 ? Slope(keys.Length - 2)
                : default;
            Vector3 after =
                !last ? Slope(i)
                : round > 0 ? Slope(0)
                : default;
            // The harmonic mean favours the gentler side: 1 and 3 give 1.5. A peak, dip or flat
            // side gives 0, which prevents overshoot.
            for (int n = 0; n < 3; n++)
                _slopes[i][n] = before[n] * after[n] <= 0 ? 0 : 2 * before[n] * after[n] / (before[n] + after[n]);
        }
    }

    private Vector3 Slope(int i) =>
        i >= 0 && i + 1 < _keys.Length
            ? (_keys[i + 1].Value - _keys[i].Value) / (_keys[i + 1].Time - _keys[i].Time)
            : default;

    public Vector3 At(float time)
    {
        // Written as a negation so that NaN also returns the first key.
        if (!(time > _keys[0].Time))
            return _keys[0].Value;
        if (time >= _keys[^1].Time)
            return _keys[^1].Value;
        int i = 0;
        // Ends before the last key, because later times have already returned.
        while (_keys[i + 1].Time <= time)
            i++;
        float length = _keys[i + 1].Time - _keys[i].Time,
            t = (time - _keys[i].Time) / length,
            rest = 1 - t;
        return rest * rest * ((1 + 2 * t) * _keys[i].Value + t * length * _slopes[i])
            + t * t * ((1 + 2 * rest) * _keys[i + 1].Value - rest * length * _slopes[i + 1]);
    }
}
