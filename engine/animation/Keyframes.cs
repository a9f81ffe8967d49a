/*
 * Parse reads the text word by word into a list of keys for each channel name, and Tracks turns
 * those lists into interpolating tracks when first asked. Names become pose channels only then, so
 * parsing registers nothing.
 */
using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>
/// A clip's keys, parsed from "0: Gun 0 0 0  0.2: Gun 0 0.1 0 GunTurn 10 0 0": times, channel names and up to three
/// numbers for each.
/// </summary>
public sealed class Keyframes : IParsable<Keyframes>
{
    private readonly Dictionary<string, List<(float Time, Vector3 Value)>> _keys = [];
    /// <summary>
    /// Built once with the round of the first Tracks call; later calls get the same array whatever
    /// round they pass.
    /// </summary>
    private Track[]? _tracks;

    internal Track[] Tracks(float round) => _tracks ?? MakeTracks(round);

    private Track[] MakeTracks(float round) =>
        _tracks = [.. _keys.Select(k => new Track(Pose.Channel(k.Key), [.. k.Value], round))];

    public static Keyframes Parse(string text, IFormatProvider? format = null)
    {
        var keys = new Keyframes();
        // Below zero means that no moment has been read yet.
        float time = -1;
        List<(float, Vector3)>? channel = null;
        int numbers = 0;
        foreach (string word in text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
        {
            if (word[^1] == ':')
            {
                time = TextValue.Float(word[..^1]);
                channel = null;
                continue;
            }
            if (char.IsAsciiLetter(word[0]))
            {
                if (time < 0)
                    throw new FormatException($"\"{word}\" stands before the first moment");
                if (!keys._keys.TryGetValue(word, out channel))
                    keys._keys[word] = channel = [];
                // Times must rise within a channel, though not across channels, because Track
                // divides by the gap between neighbouring keys.
                if (channel.Count > 0 && channel[^1].Item1 >= time)
                    throw new FormatException(
                        $"{word} at {time.ToString(CultureInfo.InvariantCulture)} must come after its last key"
                    );
                // The key starts as zero and the numbers fill it in order, so "Gun 0 0.1" gives
                // (0, 0.1, 0).
                channel.Add((time, default));
                numbers = 0;
                continue;
            }
            if (channel is null || numbers == 3)
                throw new FormatException($"\"{word}\" belongs to nothing");
            (float at, Vector3 value) = channel[^1];
            value[numbers++] = TextValue.Float(word);
            channel[^1] = (at, value);
        }
        return keys;
    }

    /// <summary>
    /// Null counts as empty text and succeeds without keys; a FormatException leaves the result
    /// null.
    /// </summary>
    public static bool TryParse(string? text, IFormatProvider? format, out Keyframes result)
    {
        result = null!;
        try
        {
            result = Parse(text ?? "");
            return true;
        }
        catch (FormatException)
        {
            return false;
        }
    }
}
