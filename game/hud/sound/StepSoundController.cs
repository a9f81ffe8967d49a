namespace Grimwall;

/// <summary>The footstep sounds for one kind of ground.</summary>
public sealed class SoundsSteps
{
    /// <summary>Tag of the ground; "Concrete" stands for all that have no steps of their own.</summary>
    public string type = "";

    /// <summary>The footstep clips; at least two, so that none plays twice in a row.</summary>
    public AudioClip[] clips = [];
    public int lastClip;
}

/// <summary>Plays a character's footsteps: rate and volume follow its speed, the clips follow the ground.</summary>
public sealed class StepSoundController : NetworkComponent
{
    private const float STEP = 1;
    private const float FASTEST = 4;
    private const float FULL_LOUDNESS = 8;
    private const float LANDING_PAUSE = 0.3f;

    /// <summary>Friends sound a little duller than enemies.</summary>
    private const float FRIENDS_BRIGHTNESS = 0.55f;

    [FromTemplate]
    private List<SoundsSteps> _steps;

    /// <summary>The layer mask of walkable ground.</summary>
    [FromTemplate]
    private int _layer;

    [FromTemplate]
    private AudioSource _audioSource;

    [FromTemplate]
    private AudioClip? _jump;
    private SoundsSteps? _defaultSoundsSteps;
    private Vector3 _lastPosition;
    private float _path;
    private float _lastStepPath;
    private bool _playSoundAfterJump;
    private float _playSoundAfterJumpTimer;
    private MovementTranslator? _movementTranslator;
    private PlayerPhotonSerialization? _syncValues;
    private bool initMyPlayer;

    private PlayerController? Player => field ??= Node.GetAbove<PlayerController>();

    private void Init()
    {
        if (!GlobalVariables.myPlayerExists || Player is not { } player)
            return;
        _movementTranslator = player.movement;
        _syncValues = player.photonSync;
        player.CharacterEvents.onPlayerJump += OnJump;
        _defaultSoundsSteps = _steps.Find(set => set.type == "Concrete");
        if (player.VirtualPlayer is { IsAlly: true })
            foreach (AudioSource source in player.Node.GetAllBelow<AudioSource>(inactive: true))
                source.Brightness = FRIENDS_BRIGHTNESS;
        initMyPlayer = true;
    }

    protected override void OnDestroy()
    {
        if (initMyPlayer)
            Player!.CharacterEvents.onPlayerJump -= OnJump;
    }

    private void OnJump() => _audioSource.PlayOneShot(_jump);

    protected override void OnFrame()
    {
        if (!initMyPlayer)
            Init();
        if (!_movementTranslator.IsAlive() || _syncValues is null || Clock.Delta <= 0)
            return;
        if (NetworkView.IsMine && !Measure(_movementTranslator, _syncValues))
            return;

        float speed = _syncValues.Speed;
        _path += Clock.Delta * Math.Clamp(speed, 0, FASTEST);
        _playSoundAfterJumpTimer -= Clock.Delta;
        bool lands = _playSoundAfterJump && _playSoundAfterJumpTimer <= 0;
        if (!lands && !(_path - _lastStepPath > STEP && speed > 0.2f))
            return;
        if (lands)
            _playSoundAfterJumpTimer = LANDING_PAUSE;
        _lastStepPath = _path;
        Play(Math.Clamp(speed / FULL_LOUDNESS, 0, 1));
    }

    /// <summary>Measures the speed on the owning client and syncs it to the others. Returns false in the air.</summary>
    private bool Measure(MovementTranslator movement, PlayerPhotonSerialization sync)
    {
        if (!movement.Grounded)
        {
            _playSoundAfterJump = true;
            sync.Speed = 0;
            return false;
        }
        Vector3 position = Player!.Node.Position;
        sync.Speed = Vector3.Distance(position, _lastPosition) / Clock.Delta;
        _lastPosition = position;
        return true;
    }

    private void Play(float loudness)
    {
        Node body = Player!.Node;
        if (!Physics.Ray(body.Position + Vector3.UnitY, -body.Up, out RayHit hit, 1.4f, _layer))
            return;
        SoundsSteps? steps = _defaultSoundsSteps;
        foreach (SoundsSteps set in _steps)
            if (set.type == hit.Collider.Node.Tag)
                steps = set;
        if (steps is not { clips.Length: > 0 })
            return;
        // never the same one twice
        int clip = Dice.Shared.Next(Math.Max(steps.clips.Length - 1, 1));
        if (clip >= steps.lastClip && steps.clips.Length > 1)
            clip++;
        steps.lastClip = clip;
        _audioSource.PlayOneShot(steps.clips[clip], loudness);
        _playSoundAfterJump = false;
    }
}
