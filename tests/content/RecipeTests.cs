/*
 * Makes the samples of the shipped sounds and measures them. The first test holds each clip
 * against the limits of its folder, the second looks for the parts of a shot in separate stretches
 * of time, and the third compares the weapons' sounds in pairs. Heard turns a clip into the floats
 * that all three work on. For the pairs, Voice reduces these to decibels per octave and stretch,
 * using Band to cut out each octave.
 */
using System.Text.Json;
using Xunit;

/// <summary>Synthesises every shipped sound and measures its samples.</summary>
public class RecipeTests
{
    private const int Rate = Sound.Rate;

    /// <summary>
    /// Folder or path, seconds at most, decibels of the loudest moment, and how many seconds may pass until it is
    /// there.
    /// </summary>
    public static readonly TheoryData<string, float, float, float, float> Kinds = new()
    {
        { "Steps", 0.4f, -30, -21, 0.1f },
        { "Shots", 1.9f, -23, -8, 0.004f },
        { "Reloads", 3.4f, -29, -24, 3 },
        { "Weapons", 0.5f, -29, -16, 0.2f },
        { "Hits", 0.6f, -24, -16, 0.02f },
        { "Grenades", 9, -28, -7, 0.3f },
        { "Abilities", 3, -25, -14, 1.5f },
        { "Medkits", 1, -28, -22, 0.6f },
        { "Pickups", 0.7f, -26, -21, 0.2f },
        { "Interface", 1.5f, -32, -20, 0.3f },
        { "Events", 6, -25, -19, 1.8f },
        { "Music", 60, -30, -20, 60 },
    };

    /// <summary>
    /// Searches the content by folder, so a newly added sound is measured without being listed
    /// here.
    /// </summary>
    private static AudioClip[] In(string folder) =>
        [.. Content.PathsIn("Sounds/" + folder).Select(path => Content.Load<AudioClip>(path)!)];

    /// <summary>
    /// Keeps the first channel only: of left, right, left, right it takes samples 0 and 2. Dividing
    /// by 32768 brings 16-bit samples into the range from -1 to just below 1.
    /// </summary>
    private static float[] Heard(AudioClip clip)
    {
        short[] samples = clip.Make();
        return
        [
            .. Enumerable.Range(0, samples.Length / clip.Channels).Select(i => samples[i * clip.Channels] / 32768f),
        ];
    }

    /// <summary>
    /// The greatest distance from zero in either direction, and 0 for an empty span.
    /// </summary>
    private static float Loudest(ReadOnlySpan<float> samples)
    {
        float most = 0;
        foreach (float s in samples)
            most = Math.Max(most, MathF.Abs(s));
        return most;
    }

    [Theory, MemberData(nameof(Kinds))]
    public void EachSoundIsAsLongAndAsLoudAsItsKindAndClean(
        string folder,
        float longest,
        float quietest,
        float loudest,
        float attack
    )
    {
        var wrong = new List<string>();
        foreach (AudioClip clip in In(folder))
        {
            float[] heard = Heard(clip);
            // The peak is a single sample, while the level comes from Synth.Loudest and is turned
            // into decibels: 0.1 gives -20 dB and 0.05 about -26 dB.
            float peak = Loudest(heard),
                level = 20 * MathF.Log10(Synth.Loudest(heard)),
                middle = heard.Average();
            void Expect(bool holds, string what)
            {
                if (!holds)
                    wrong.Add($"{folder}/{clip.Name}: {what}");
            }
            Expect(clip.Length <= longest, $"{clip.Length} s long");
            Expect(level >= quietest && level <= loudest, $"{level:0.0} dB");
            // A few samples may pass 0.97, but together they must last less than a hundredth of a
            // second.
            Expect(peak < 0.99f && heard.Count(s => MathF.Abs(s) > 0.97f) < Rate / 100, $"clips at {peak}");
            // The mean of the samples must be close to zero, because a constant offset uses up
            // range and can click at the start and the end.
            Expect(MathF.Abs(middle) < 0.002f, $"stands {middle} off the middle");
            // The sound counts as there at the first sample above 70 percent of its peak. For
            // shots this must happen within 0.004 s.
            Expect(Array.FindIndex(heard, s => MathF.Abs(s) > peak * 0.7f) <= attack * Rate, "comes late");
            // A loop has to join its end to its beginning: that jump may be at most half the
            // steepest step inside the clip. Any other clip must have faded, with its last
            // fiftieth of a second below 2 percent of the peak, which is 0.01 for a peak of 0.5.
            if (clip.Loops)
            {
                float steepest = heard.Zip(heard.Skip(1), (a, b) => MathF.Abs(b - a)).Max();
                Expect(MathF.Abs(heard[0] - heard[^1]) <= steepest / 2, "clicks when it begins again");
            }
            else
                Expect(Loudest(heard.AsSpan(heard.Length - Rate / 50)) < peak * 0.02f, "is cut off at its end");
        }
        Assert.Equal("", string.Join('\n', wrong));
    }

    [Fact]
    public void AShotHasAClickABodyAndAnEcho()
    {
        foreach (AudioClip clip in In("Shots"))
        {
            // The filter works in place, so the treble needs its own copy or the body and the echo
            // would be measured without their low tones.
            float[] heard = Heard(clip),
                treble = [.. heard];
            new Filter(0.7f).Run(treble, _ => 3000, moves: false, high: true);
            // Root mean square between two times in seconds. The clip must reach to the later
            // time, or the slice throws.
            float Power(float[] samples, float from, float to) =>
                MathF.Sqrt(samples[(int)(from * Rate)..(int)(to * Rate)].Average(s => s * s));
            float click = Power(treble, 0, 0.005f),
                body = Power(heard, 0.005f, 0.06f),
                echo = Power(heard, 0.12f, 0.3f);
            Assert.True(click > 0.02f && click > 2 * Power(treble, 0.02f, 0.03f), $"{clip.Name} has no click");
            Assert.True(body > 0.02f, $"{clip.Name} has no body");
            // The echo must be clearly weaker than the body but not absent: a body of 0.3 allows
            // an echo between 0.001 and 0.1.
            Assert.True(echo < body / 3 && echo > body / 300, $"{clip.Name}: its echo is {echo / body} of its body");
        }
    }

    [Fact]
    public void EveryWeaponHasAShotAndAReloadUnlikeAllOthers()
    {
        using JsonDocument weapons = JsonDocument.Parse(
            Content.Load<string>("catalogs/Weapons")!,
            new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true }
        );
        string[] names = [.. Names(weapons.RootElement)];
        // Without this, an empty list of names would let the comparison below pass with nothing
        // compared.
        Assert.True(names.Length >= 15);
        // The marks are the borders, in seconds, of three stretches of the sound, and the last
        // number is the least average distance in decibels that two weapons must keep.
        foreach (
            (string folder, float[] marks, float least) in ((string, float[], float)[])
                [("Shots", [0, 0.03f, 0.1f, 0.25f], 1.8f), ("Reloads", [0, 0.5f, 1, 1.5f], 1.4f)]
        )
        {
            (string Name, float[] Voice)[] voices =
            [
                .. names.Select(name =>
                    (
                        name,
                        Voice(
                            Heard(
                                Content.Load<AudioClip>($"Sounds/{folder}/{name}")
                                    ?? throw new($"{folder}/{name} is missing")
                            ),
                            marks
                        )
                    )
                ),
            ];
            // With b below a each pair is met once and no sound is compared with itself: 15
            // weapons make 105 pairs.
            for (int a = 0; a < voices.Length; a++)
            for (int b = 0; b < a; b++)
            {
                // Each voice holds 9 octaves times 3 stretches, so this averages 27 differences.
                // Silence counts as -70 dB, because 1e-7 is added before the logarithm, which
                // keeps the values finite.
                float apart = voices[a].Voice.Zip(voices[b].Voice, (x, y) => MathF.Abs(x - y)).Average();
                Assert.True(
                    apart > least,
                    $"{folder}: {voices[a].Name} and {voices[b].Name} are only {apart:0.0} dB apart"
                );
            }
        }
    }

    /// <summary>
    /// Walks down through arrays and objects. An object with a Name gives that name and isn't
    /// searched further, so names nested inside a weapon don't count as weapons.
    /// </summary>
    private static IEnumerable<string> Names(JsonElement element) =>
        element.ValueKind switch
        {
            JsonValueKind.Array => element.EnumerateArray().SelectMany(Names),
            JsonValueKind.Object when element.TryGetProperty("Name", out JsonElement name) => [name.GetString()!],
            JsonValueKind.Object => element.EnumerateObject().SelectMany(p => Names(p.Value)),
            _ => [],
        };

    /// <summary>Decibels in nine octaves of three stretches.</summary>
    private static float[] Voice(float[] heard, float[] marks) =>
        [
            .. from octave in Enumerable.Range(0, 9)
            let band = Band(heard, 60 * MathF.Pow(2, octave))
            from i in Enumerable.Range(1, marks.Length - 1)
            select 10
                * MathF.Log10(band[(int)(marks[i - 1] * Rate)..(int)(marks[i] * Rate)].Average(s => s * s) + 1e-7f),
        ];

    /// <summary>
    /// Cuts one octave out of a copy, first removing what lies below from and then what lies above
    /// twice that: 60 leaves 60 to 120. The caller needs the samples unchanged for the next octave.
    /// </summary>
    private static float[] Band(float[] heard, float from)
    {
        float[] band = [.. heard];
        new Filter(0.7f).Run(band, _ => from, moves: false, high: true);
        new Filter(0.7f).Run(band, _ => from * 2, moves: false, high: false);
        return band;
    }
}
