using System.Numerics;

namespace Engine;

/// <summary>
/// A vector and a weight for each animation channel. Channels are named after the controls of a rig ("Hips",
/// "HeadTurn") or after nodes.
/// </summary>
public sealed class Pose
{
    private static readonly Dictionary<string, int> Known = [];
    private static string[] _names = new string[64];

    internal Vector3[] Values = new Vector3[64];
    internal float[] Weights = new float[64];

    /// <summary>The index of the named channel, the same in every pose. Registers the name if it is new.</summary>
    public static int Channel(string name)
    {
        lock (Known)
        {
            if (Known.TryGetValue(name, out int channel))
                return channel;
            channel = Known.Count;
            if (channel == _names.Length)
                Array.Resize(ref _names, channel * 2);
            _names[channel] = name;
            return Known[name] = channel;
        }
    }

    internal static string NameOf(int channel) => _names[channel];

    internal static int Count => Known.Count;

    /// <summary>A channel's offset from the rest pose; zero if no clip has written it.</summary>
    public Vector3 this[int channel]
    {
        get => channel < Values.Length ? Values[channel] : default;
        set
        {
            Fit();
            Values[channel] = value;
            Weights[channel] = 1;
        }
    }

    private void Fit()
    {
        if (Values.Length < Count)
        {
            Array.Resize(ref Values, _names.Length);
            Array.Resize(ref Weights, _names.Length);
        }
    }

    internal void Clear()
    {
        Fit();
        Array.Clear(Values);
        Array.Clear(Weights);
    }

    internal void Take(Pose other)
    {
        Fit();
        other.Fit();
        other.Values.AsSpan(0, Count).CopyTo(Values);
        other.Weights.AsSpan(0, Count).CopyTo(Weights);
    }

    /// <summary>Blends with another pose; <c>part</c> is the share of this one.</summary>
    internal void Mix(Pose other, float part)
    {
        Fit();
        other.Fit();
        for (int i = 0; i < Count; i++)
        {
            float mine = Weights[i] * part,
                theirs = other.Weights[i] * (1 - part),
                sum = mine + theirs;
            if (sum > 0)
                Values[i] = (Values[i] * mine + other.Values[i] * theirs) / sum;
            Weights[i] = sum;
        }
    }

    /// <summary>Layers another pose over this one, either overriding or adding.</summary>
    internal void Cover(Pose other, float weight, bool adds)
    {
        Fit();
        other.Fit();
        for (int i = 0; i < Count; i++)
        {
            float part = other.Weights[i] * weight;
            if (part <= 0)
                continue;
            Values[i] = adds ? Values[i] + other.Values[i] * part : Vector3.Lerp(Values[i], other.Values[i], part);
            Weights[i] = Math.Max(Weights[i], part);
        }
    }
}
