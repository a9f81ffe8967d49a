using System.Numerics;

namespace Engine;

/// <summary>One camera move of a film, with an optional set that is active only during it.</summary>
public sealed class Shot
{
    public float Seconds = 5;
    public float FieldOfView = 50;
    public Vector3 From;
    public Vector3 FromAngles;
    public Vector3 To;
    public Vector3 ToAngles;
    public Node? Set;
}

/// <summary>A cutscene rendered in the scene: plays its shots in order, fading to dark between them.</summary>
public sealed class Film : Component
{
    private const float FadeIn = 0.7f;
    private const float FadeOut = 0.35f;

    public Camera Camera = null!;

    /// <summary>The overlay that fades in and out between shots.</summary>
    public Graphic Curtain = null!;
    public List<Shot> Shots = [];
    private int _shot = -1;
    private float _passed;

    /// <summary>Raised after <c>Prepare</c>, when the film is ready to play.</summary>
    public event Action<Film> Prepared = delegate { };

    /// <summary>Raised when the last shot has ended.</summary>
    public event Action<Film> Finished = delegate { };
    public bool IsPlaying { get; private set; }

    protected override void OnWake()
    {
        foreach (Shot shot in Shots)
            if (shot.Set is { } set)
                set.Active = false;
        Cut(0);
    }

    public void Prepare() => Loop.After(0, this, () => Prepared(this));

    public void Play() => IsPlaying = true;

    protected override void OnFrame()
    {
        if (!IsPlaying)
            return;
        _passed += Clock.Delta;
        while (_passed >= Shots[_shot].Seconds)
        {
            _passed -= Shots[_shot].Seconds;
            if (_shot < Shots.Count - 1)
            {
                Cut(_shot + 1);
                continue;
            }
            IsPlaying = false;
            Finished(this);
            return;
        }
        Show();
    }

    private void Cut(int shot)
    {
        if (_shot >= 0 && Shots[_shot].Set is { } before)
            before.Active = false;
        _shot = shot;
        if (Shots[shot].Set is { } set)
            set.Active = true;
        Show();
    }

    private void Show()
    {
        Shot shot = Shots[_shot];
        float part = _passed / shot.Seconds;
        Camera.FieldOfView = shot.FieldOfView;
        Camera.Node.Position = Vector3.Lerp(shot.From, shot.To, part);
        Camera.Node.Rotation = Space.Rotation(Vector3.Lerp(shot.FromAngles, shot.ToAngles, part));
        Curtain.Alpha = Math.Clamp(Math.Max(1 - _passed / FadeIn, 1 - (shot.Seconds - _passed) / FadeOut), 0, 1);
    }
}
