namespace Grimwall;

/// <summary>Pops an element in with a bounce, and fades it out.</summary>
public sealed class PopAnimation : Component
{
    private const float IN = 0.18f;
    private const float OUT = 0.25f;

    /// <summary>Seconds until it fades out by itself; 0 for never.</summary>
    [FromTemplate]
    private float _stay;
    private Group _group;

    protected override void OnWake() => _group = Get<Group>()!;

    public void Show()
    {
        Tween.Stop(_group, "alpha");
        _group.Alpha = 1;
        Node.LocalScale = new(0.6f);
        Node.ScaleTo(1, IN, Ease.Bounce);
        if (_stay > 0)
            _group.FadeTo(0, OUT, realTime: false, delay: _stay);
    }

    public void Hide() => _group.FadeTo(0, OUT, realTime: false);
}

public sealed class BattleAnimatedText : Component
{
    [FromTemplate]
    private Label _medalPoints;

    [FromTemplate]
    private PopAnimation _medalPointsAnimator;

    public void Show(string text)
    {
        Node.Active = true;
        _medalPointsAnimator.Show();
        _medalPoints.Text = text;
    }

    public void Hide(bool isImmidiate)
    {
        if (isImmidiate)
            Node.Active = false;
        else if (Node.Active)
            _medalPointsAnimator.Hide();
    }
}

/// <summary>Where an icon of the row goes when newer ones push it on.</summary>
public struct AnimationStep
{
    public float positionX;
    public float duration;
    public float scaleEnd;
    public float alpha;
}

public sealed class BattleMedalView : Component
{
    public Image image;
    public Label medalCount;
    public Group canvasGroup;
    public Sparks[] particles = [];
}
