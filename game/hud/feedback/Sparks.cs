namespace Grimwall;

/// <summary>A burst of sparks in the interface: they fly apart from the middle and fade.</summary>
public sealed class Sparks : Component
{
    private const int COUNT = 12;
    private const float LIFE = 0.5f;

    /// <summary>The part of the way at which a spark appears, and the part that every other one flies.</summary>
    private const float START = 0.45f;
    private const float SHORT_WAY = 0.75f;

    /// <summary>The inactive picture of which the sparks are copies.</summary>
    [FromTemplate]
    private Image _spark;

    /// <summary>How far the sparks fly sideways and upward, in UI units.</summary>
    [FromTemplate]
    private Vector2 _reach;
    private readonly Image[] _sparks = new Image[COUNT];
    private float _age;

    protected override void OnWake()
    {
        for (int i = 0; i < COUNT; i++)
        {
            _sparks[i] = _spark.Node.Copy(Node).Get<Image>()!;
            _sparks[i].Node.Active = true;
        }
    }

    public void Restart()
    {
        Node.Active = true;
        _age = 0;
        Place();
    }

    public void Stop() => Node.Active = false;

    protected override void OnFrame()
    {
        _age += Clock.Delta / LIFE;
        if (_age < 1)
            Place();
        else
            Stop();
    }

    private void Place()
    {
        float way = float.Lerp(START, 1, Tween.Curve(Ease.Out, _age));
        for (int i = 0; i < COUNT; i++)
        {
            (float sin, float cos) = MathF.SinCos(MathF.Tau * i / COUNT);
            _sparks[i].AnchoredPosition = new Vector2(cos, sin) * _reach * way * (i % 2 == 0 ? 1 : SHORT_WAY);
            _sparks[i].Alpha = 1 - _age * _age;
        }
    }
}
