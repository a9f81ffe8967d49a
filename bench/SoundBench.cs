/*
 * Prints what sound costs: first the time that clip.Make takes per clip and the memory its results
 * fill, for effects and for music, then Sound.Mix and Sound.Update with 64 looping sources. The
 * second half sets Sound.IsOn and creates a listener before the sources play, and switches
 * Sound.IsOn off at the end.
 */
using System.Diagnostics;

/// <summary>Measures synthesising all sounds and mixing the maximum number of voices.</summary>
internal static class SoundBench
{
    public static void Run()
    {
        double bytes = 0;
        foreach (string folder in (string[])["effects", "music"])
        {
            AudioClip[] clips =
            [
                .. Content
                    .PathsIn("Sounds")
                    .Where(path => path.Contains("/Music/") == (folder == "music"))
                    .Select(Content.Load<AudioClip>)
                    .OfType<AudioClip>(),
            ];
            // Started once the array is filled, so that loading the clips isn't counted.
            var watch = Stopwatch.StartNew();
            foreach (AudioClip clip in clips)
                bytes += clip.Make().Length * 2;
            Console.WriteLine(
                $"sound.{folder}.make {watch.Elapsed.TotalMilliseconds / clips.Length:f1} ms/clip ({clips.Length})"
            );
        }
        Console.WriteLine($"sound.memory {bytes / 1e6:f1} MB");

        Sound.IsOn = true;
        new Node("ears").Add<AudioListener>();
        AudioClip loop = Content.Load<AudioClip>("Sounds/Music/Assault")!;
        for (int i = 0; i < 64; i++)
            new Node("source") { Position = new Vector3(i % 8, 0, i / 8) }
                .Add<AudioSource>(s =>
                {
                    s.Clip = loop;
                    s.Loop = true;
                })
                .Play();
        var output = new float[960];
        // These calls aren't measured; they let the code be compiled and warm before the timed
        // thousand.
        for (int i = 0; i < 300; i++)
            Sound.Mix(output);
        var mixing = Stopwatch.StartNew();
        for (int i = 0; i < 1000; i++)
            Sound.Mix(output);
        // Takes the 1000 buffers as 10 s of sound: 0.2 s of mixing prints 2.0.
        Console.WriteLine($"sound.mix64 {mixing.Elapsed.TotalSeconds / 10 * 100:f1} % of a core");
        mixing.Restart();
        for (int i = 0; i < 1000; i++)
            Sound.Update();
        // The milliseconds of 1000 calls equal the microseconds of one.
        Console.WriteLine($"sound.update64 {mixing.Elapsed.TotalMilliseconds:f1} us/frame");
        Sound.IsOn = false;
    }
}
