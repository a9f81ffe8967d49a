/*
 * Runs battle sounds without a device and judges them by the mixed output. The constructor writes
 * small clips and objects as content, and MeasureLoudness moves a node, advances the game frame by
 * frame and notes the peak of each frame. Count then turns these peaks into a number of separate
 * sounds. The sound switch and the player flag are static, so Dispose turns them off again after
 * each test.
 */
using Xunit;

/// <summary>A movement stub that the test moves by hand.</summary>
public sealed class PushedAlong : MovementTranslator
{
    /// <summary>
    /// Set to false by a test to let the walker fall, as Grounded simply repeats it.
    /// </summary>
    public bool Stands = true;
    public override bool Grounded => Stands;
    public override Vector3 MoveDirection { get; set; }
    public override float MaxForwardSpeed { get; set; }
    public override float MaxSidewaysSpeed { get; set; }
    public override float MaxBackwardsSpeed { get; set; }
    public override bool InputJump { get; set; }
    public override bool IsJumpCommand => false;

    public override void Move() { }

    public override void OnWeaponChange(WeaponLogic weapon) { }
}

public sealed class Walker : PlayerController
{
    /// <summary>
    /// Sets up just the events, through which a test can announce a jump itself.
    /// </summary>
    protected override void Init() => CharacterEvents = new(this);
}

public sealed class BattleSoundTests : IDisposable
{
    private readonly OwnContent _content = new();
    private readonly OfflineRoom _room = new();
    private readonly float[] _output = new float[1920]; // a frame

    public BattleSoundTests()
    {
        // Makes Walker and PushedAlong known by name, so that the objects written below can use
        // them as elements.
        TypeRegistry.Add(typeof(BattleSoundTests).Assembly);
        _content.Write(
            "Knock",
            """<AudioClip Length="0.04" Level="-32"><Layers><Tone Pitch="700" Decay="0.02"/></Layers></AudioClip>"""
        );
        // Differs from Knock in nothing but its level, so the loudness tells which of the two is
        // playing.
        _content.Write(
            "Clang",
            """<AudioClip Length="0.04" Level="-20"><Layers><Tone Pitch="700" Decay="0.02"/></Layers></AudioClip>"""
        );
        // Metal is listed twice on purpose, first with the quiet clip and then with the loud one,
        // to show which entry wins.
        _content.Write(
            "Walker",
            """
            <Object Name="Walker"><NetworkView/><NetworkTransform/>
              <Walker _photonTransformView="@Walker" movement="@Walker" photonSync="@Walker"/><PushedAlong/><PlayerPhotonSerialization/><AudioSource Everywhere="true"/>
              <StepSoundController _layer="Default" _audioSource="@Walker" _jump="Clang">
                <_steps><SoundsSteps type="Concrete" clips="Knock, Knock"/><SoundsSteps type="Metal" clips="Knock, Knock"/><SoundsSteps type="Metal" clips="Clang, Clang"/></_steps>
              </StepSoundController>
            </Object>
            """
        );
        _content.Write("Bell", """<Object><AudioSource Volume="0.8"/><SoundController/></Object>""");
        _content.Write("Music/Yard", """<Object><AudioSource Clip="Knock" Loop="true"/></Object>""");
        _content.Write("Music/Hall", """<Object><AudioSource Clip="Clang" Loop="true"/></Object>""");
        foreach (string clip in (string[])["Knock", "Clang"])
            Content.Load<AudioClip>(clip)!.Make();
        GlobalVariables.myPlayerExists = true;
        Sound.IsOn = true;
    }

    public void Dispose()
    {
        Sound.IsOn = GlobalVariables.myPlayerExists = false;
        _room.Dispose();
        _content.Dispose();
    }

    /// <summary>How loud each frame is.</summary>
    private List<float> MeasureLoudness(float seconds, Action<float>? move = null)
    {
        var heard = new List<float>();
        // The small margin keeps rounding errors in t from adding a frame: 0.1 seconds give five
        // frames, not six.
        for (float t = 0; t < seconds - 0.001f; t += 0.02f)
        {
            // The node moves before the frame runs, so the frame sees the new position and its
            // sound is in the output mixed right after.
            move?.Invoke(0.02f);
            Loop.Frame(0.02f);
            Sound.Update();
            Sound.Mix(_output);
            heard.Add(_output.Max(MathF.Abs));
        }
        return heard;
    }

    /// <summary>
    /// Counts the beginnings of sounds: a frame that is audible and more than four times as loud as
    /// the one before. Peaks of 0, 0.02, 0.01, 0.001 and 0.02 make two, since 0.01 is only the
    /// first sound fading.
    /// </summary>
    private static int Count(List<float> heard) =>
        heard.Where((loud, i) => loud > 0.005f && (i == 0 || heard[i - 1] < loud / 4)).Count();

    /// <summary>
    /// The box is one unit high and its centre lies at -0.5, so its top is at height 0, where the
    /// walkers are placed.
    /// </summary>
    private static void Ground(string tag) =>
        new Node(tag) { Tag = tag, Position = new(0, -0.5f, 0) }.Add<BoxCollider>(c => c.Size = new(400, 1, 400));

    [Fact]
    public void StepsAreAsQuickAndAsLoudAsTheRunnerAndSoundLikeTheGround()
    {
        // The walker has no set of steps for Grass, so this also covers a ground without sounds of
        // its own.
        Ground("Grass");
        Node walker = Network.Instantiate("Walker", default, Quaternion.Identity);
        MeasureLoudness(0.1f);
        List<float> Go(float speed, float seconds) =>
            MeasureLoudness(seconds, t => walker.Position += new Vector3(speed * t, 0, 0));

        // Not measured, so that the slow walk below begins with a walker already in motion.
        Go(2, 1.1f);
        List<float> slow = Go(2, 4),
            fast = Go(8, 4);
        // a step a metre, at most four a second
        Assert.InRange(Count(slow), 7, 8);
        // 32 metres would make 32 steps, but four a second allow 16 in four seconds. One less is
        // accepted because a step may fall just outside.
        Assert.InRange(Count(fast), 15, 16);
        // Four times the speed is four times as loud.
        Assert.Equal(4, fast.Max() / slow.Max(), 0.1f);
        // Three metres in twenty seconds, yet no step: whoever creeps this slowly is silent.
        Assert.Equal(0, Count(Go(0.15f, 20)));

        // what others drive is heard at the speed they tell
        Assert.Equal(0, walker.Get<PlayerPhotonSerialization>()!.Speed - 0.15f, 0.01f);

        // Both boxes fill the same space, so the old ground has to go for the walker to stand on
        // metal.
        Node.FindRoot("Grass")!.Destroy();
        Ground("Metal");
        Loop.Frame(0.02f);
        List<float> metal = Go(8, 2);
        Assert.True(metal.Max() > fast.Max() * 2.5f, "the last set for this ground counts");
    }

    [Fact]
    public void ALandingIsHeardOnceAndWaitsForTheGround()
    {
        // No ground is built yet, so the landing has nothing to sound on at first.
        Node walker = Network.Instantiate("Walker", default, Quaternion.Identity);
        PushedAlong movement = walker.Get<PushedAlong>()!;
        MeasureLoudness(0.1f);
        void Fall()
        {
            // Falls two metres in half a second, in silence, and then stands again. The landing is
            // now due but not yet heard.
            movement.Stands = false;
            Assert.Equal(0, Count(MeasureLoudness(0.5f, t => walker.Position += new Vector3(0, -4 * t, 0))));
            movement.Stands = true;
        }
        Fall();
        MeasureLoudness(0.2f, t => walker.Position += new Vector3(0.1f, 0, 0));
        walker.Position = default;
        Ground("Concrete");
        // The walker creeps half a metre in this second, too little for a step, so the one sound
        // is the landing that was waiting.
        Assert.Equal(1, Count(MeasureLoudness(1, t => walker.Position += new Vector3(0.01f, 0, 0))));
        walker.Get<Walker>()!.CharacterEvents.OnPlayerJump();
        Assert.Equal(1, Count(MeasureLoudness(0.2f)));
    }

    [Fact]
    public void SoundsObeyTheOptionsAndEndWithTheBattle()
    {
        OptionController options = new Node("options").Add<OptionController>();
        Loop.Frame(0.02f);
        Node bell = Content.Load<Template>("Bell")!.Instantiate();
        AudioSource source = bell.Get<AudioSource>()!;
        SoundController follower = bell.Get<SoundController>()!;
        // The expected volume is the 0.8 of the bell times the option, so 0.25 gives 0.2. Going
        // through 0 and back up shows that the factor is applied to the original volume and not to
        // the last one.
        foreach (
            (float option, float volume, bool on) in ((float, float, bool)[])
                [(0.5f, 0.4f, true), (0, 0, false), (1, 0.8f, true), (0.25f, 0.2f, true)]
        )
        {
            options.soundsF = option;
            follower.SoundsOnOff();
            // Switched off and on to check that the volume and the enabled state outlast it.
            bell.Active = false;
            bell.Active = true;
            Assert.Equal((volume, on), (MathF.Round(source.Volume, 4), source.Enabled));
        }
        Loop.Frame(0.02f);
        // The last option left the source enabled, so it is the end of the battle that silences
        // it.
        Events.QuitBattle();
        Assert.False(source.Enabled);
    }

    [Fact]
    public void EachSceneHasItsMusicOrNone()
    {
        OptionController options = new Node("options").Add<OptionController>();
        Loop.Frame(0.02f);
        options.music = false;
        new Node("music").Add<AddMusic>();
        // There is no content by this name. Neither adding it, nor playing it, nor the number 7
        // may throw.
        AddMusic.AddTrack("Nowhere");
        AddMusic.AddTrack("Yard");
        AddMusic.AddTrack("Hall");
        AddMusic.PlayTrack("Nowhere");
        AddMusic.PlayTrack(7);
        AddMusic.PlayTrack("Yard");
        AudioSource music = GlobalVariables.musicAudioSource!;
        // With music off the track is chosen but its source stays disabled, ready to start when it
        // is enabled.
        Assert.Equal(("Yard", false, false), (music.Node.Name, music.Enabled, music.IsPlaying));
        music.Enabled = true; // as the switch in the options does
        Assert.True(music.IsPlaying);

        options.music = true;
        Node.FindRoot("Yard")!.Destroy();
        Loop.Frame(0.02f);
        // Nowhere never got a place in the list and Yard lost its own with its node, so number 0
        // is Hall.
        AddMusic.PlayTrack(0);
        Assert.Equal(
            ("Hall", true),
            (GlobalVariables.musicAudioSource!.Node.Name, GlobalVariables.musicAudioSource.IsPlaying)
        );
        AddMusic.StopMusic();
        Assert.False(GlobalVariables.musicAudioSource.IsPlaying);
    }
}
