/*
 * Marks the direction of recent hits on the local player with up to three fading images.
 * StartBlood looks for an image with zero alpha and ties it to its node and the attacker's
 * position in a Hit, which OnFrame then updates for two seconds. Zero alpha is the only sign that
 * an image is free, so a Hit must stay above it until it finishes. The player's death clears all
 * the hits.
 */
namespace Grimwall;

/// <summary>Damage direction indicators around the crosshair, which point to the attackers.</summary>
public sealed class ShowBloodyAngle : Component
{
    private const float DURATION = 2;
    private const int MAX_HITS = 3;

    [FromTemplate]
    private List<Image> _poolImages = [];

    /// <summary>Turned so that the image beside them points to the attacker.</summary>
    [FromTemplate]
    private List<Node> _poolTransforms = [];

    [FromTemplate]
    private Curve _fadingCurve = new((0, 1), (0.6f, 1), (1, 0));
    private readonly Queue<Hit> _hits = new(4);

    public static ShowBloodyAngle? Instance
    {
        get => field.Alive();
        private set;
    }

    protected override void OnWake()
    {
        Instance = this;
        foreach (Image image in _poolImages)
            image.Color = Color.Clear;
        Events.OnMyDeath += FinishAll;
    }

    protected override void OnDestroy() => Events.OnMyDeath -= FinishAll;

    public void StartBlood(Node? attacker)
    {
        // Damage from the player himself, or from an attacker who is gone, has no direction to
        // show.
        if (!attacker.IsAlive() || attacker == GlobalVariables.myPlayer)
            return;
        // At the limit the oldest hit is ended early, which clears its image and lets the search
        // below find it.
        if (_hits.Count >= MAX_HITS)
            _hits.Dequeue().Finish();
        for (int i = 0; i < _poolImages.Count; i++)
        {
            if (_poolImages[i].Alpha != 0)
                continue;
            _hits.Enqueue(new(_poolTransforms[i], _poolImages[i], attacker.Position, _fadingCurve));
            return;
        }
    }

    protected override void OnFrame()
    {
        foreach (Hit hit in _hits)
            hit.Update();
    }

    public void FinishAll()
    {
        foreach (Hit hit in _hits)
            hit.Finish();
        _hits.Clear();
    }

    /// <summary>One indicator. It points to where the attacker stood at the hit, and doesn't follow him.</summary>
    private sealed class Hit(Node indicator, Image indicatorImage, Vector3 followPoint, Curve fadingCurve)
    {
        private float _timer;

        public void Update()
        {
            // The timer stands still while there is no local player, and a hit past its duration
            // does nothing more.
            if (GlobalVariables.myPlayer is not { } player || _timer > DURATION || !indicator.IsAlive())
                return;
            _timer += Clock.Delta;
            if (_timer > DURATION)
            {
                Finish();
                return;
            }
            // The default curve ends at 0, so the floor of 0.01 keeps StartBlood from taking an
            // image still in use.
            indicatorImage.Color = Color.White.WithAlpha(Math.Max(fadingCurve.At(_timer / DURATION), 0.01f));
            // Worked out anew in each frame, so the mark turns as the player moves or looks
            // around.
            indicator.LocalEuler = new(0, 0, Bearing.Of(followPoint, player));
        }

        public void Finish() => indicatorImage.Color = Color.Clear;
    }
}
