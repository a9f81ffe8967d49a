using Xunit;

/// <summary>Tests the sound system by measuring the mixer's output.</summary>
public sealed class SoundTests : IDisposable
{
    private readonly List<Node> _nodes = [];
    /// <summary>
    /// Left and right samples alternate, so this is 480 pairs.
    /// </summary>
    private readonly float[] _output = new float[960]; // a hundredth of a second
    private readonly AudioClip _tone = Clip(
        new Tone
        {
            Pitch = 500,
            Hold = 1,
            Decay = 0.1f,
        }
    );

    /// <summary>
    /// The sound system is static: the constructor switches it on for each test and Dispose
    /// switches it off after ending the test's nodes.
    /// </summary>
    public SoundTests()
    {
        Sound.IsOn = true;
    }

    public void Dispose()
    {
        foreach (Node node in _nodes)
            node.End();
        Sound.IsOn = false;
    }

    private static AudioClip Clip(SoundLayer layer, float length = 1, bool loops = false)
    {
        var clip = new AudioClip
        {
            Length = length,
            Loops = loops,
            Layers = [layer],
        };
        clip.Make();
        return clip;
    }

    private Node At(float x, float y, float z)
    {
        var node = new Node("test") { Position = new(x, y, z) };
        _nodes.Add(node);
        return node;
    }

    private AudioSource Source(Vector3 place, AudioClip clip) =>
        At(place.X, place.Y, place.Z).Add<AudioSource>(s => s.Clip = clip);

    /// <summary>
    /// Returns the loudest absolute sample of each ear over the given number of blocks. Update runs
    /// before each block, so that changes to nodes and sources reach the mixer; _output holds the
    /// last block afterwards.
    /// </summary>
    private (float Left, float Right) Mix(int times = 1)
    {
        float left = 0,
            right = 0;
        for (; times > 0; times--)
        {
            Sound.Update();
            Sound.Mix(_output);
            for (int i = 0; i < _output.Length; i += 2)
            {
                left = Math.Max(left, MathF.Abs(_output[i]));
                right = Math.Max(right, MathF.Abs(_output[i + 1]));
            }
        }
        return (left, right);
    }

    [Fact]
    public void ASoundIsHeardFromWhereItIs()
    {
        AudioListener ears = At(0, 0, 0).Add<AudioListener>();
        (float Left, float Right) MeasureEars(float x, float z)
        {
            AudioSource source = Source(new(x, 0, z), _tone);
            source.Play();
            (float, float) heard = Mix(6);
            source.Stop();
            // 0.4 seconds for the stopped sound to die away, so that it doesn't leak into the next
            // measurement.
            Mix(40);
            return heard;
        }
        (float Left, float Right) right = MeasureEars(5, 0),
            left = MeasureEars(-5, 0),
            ahead = MeasureEars(0, 5),
            far = MeasureEars(0, 40),
            behind = MeasureEars(0, -5),
            beyond = MeasureEars(0, 80);
        Assert.True(right.Right > 2 * right.Left, $"right: {right}");
        Assert.True(left.Left > 2 * left.Right, $"left: {left}");
        Assert.Equal(ahead.Left, ahead.Right, 0.001f);
        Assert.True(ahead.Left > 5 * far.Left && far.Left > 0.001f, $"far: {ahead} {far}");
        Assert.True(behind.Left < ahead.Left, "behind the head it is duller");
        // At a distance of 80 the output must be exactly zero, while at 40 a little is still
        // heard.
        Assert.Equal((0, 0), beyond);
        // After a quarter turn what was on the right, at x 5, lies straight ahead, so both ears
        // must agree again.
        ears.Node.Rotation = Space.Rotation(0, 90, 0);
        ahead = MeasureEars(5, 0);
        Assert.Equal(ahead.Left, ahead.Right, 0.001f);
    }

    [Fact]
    public void NothingClicksWhenItStopsMovesOrGoesRoundAndNothingIsAllocated()
    {
        At(0, 0, 0).Add<AudioListener>();
        AudioSource source = Source(
            new(0, 0, 2),
            Clip(
                new Tone
                {
                    Pitch = 500,
                    Hold = 0.2f,
                    Decay = 0.001f,
                    Attack = 0,
                },
                0.1f,
                loops: true
            )
        );
        source.Loop = true;
        source.Play();
        // Gets the sound going before anything is measured, so that what is allocated at the start
        // doesn't count.
        Mix(3);
        // The largest step between neighbouring samples of the left ear; a click would show as a
        // big one. It starts from the last left sample already mixed, which is second from the
        // end.
        float steepest = 0,
            last = _output[^2];
        long before = GC.GetAllocatedBytesForCurrentThread();
        // 0.6 seconds in blocks of 0.01: the source moves to x 2.9 during the first 30, stops at
        // block 40 and has 20 blocks to fade. The clip lasts 0.1 seconds, so it goes round several
        // times before that.
        for (int i = 0; i < 60; i++)
        {
            if (i < 30)
                source.Node.Position = new(i * 0.1f, 0, 2);
            if (i == 40)
                source.Stop();
            Sound.Update();
            Sound.Mix(_output);
            for (int k = 0; k < _output.Length; k += 2)
            {
                steepest = Math.Max(steepest, MathF.Abs(_output[k] - last));
                last = _output[k];
            }
        }
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        // The lower bound proves that something was heard at all; silence would pass the upper
        // one.
        Assert.InRange(steepest, 0.001f, 0.02f);
        Assert.Equal((0, 0), Mix());
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void ALoopWaitsWhileItsSourceIsOffAndASingleSoundDoesNot()
    {
        AudioSource music = Source(default, _tone),
            single = Source(default, _tone);
        music.Loop = true;
        // Both are off before they are played. The loop is remembered and starts once enabled,
        // while the single sounds are lost for good.
        music.Enabled = single.Enabled = false;
        music.Play();
        single.Play();
        single.PlayOneShot(_tone);
        Assert.Equal((0, 0), Mix(3));
        single.Enabled = true;
        Assert.Equal((0, 0), Mix(3));
        music.Enabled = true;
        Assert.True(music.IsPlaying && !single.IsPlaying);
        Assert.True(Mix(3).Left > 0.05f);
        music.Enabled = false;
        // Leaves 0.3 seconds for fading out, as switching a source off need not silence the very
        // next block.
        Mix(30);
        Assert.Equal((0, 0), Mix());
    }

    [Fact]
    public void ManyLoudSoundsNeverClip()
    {
        // 200 equal tones at one place add up far beyond full volume, so only a limit in the mixer
        // can keep the peak at or below 1.
        for (int i = 0; i < 200; i++)
            Sound.PlayAt(_tone, default);
        (float left, float right) = Mix(5);
        Assert.InRange(left, 0.5f, 1);
        Assert.Equal(left, right);
    }
}
