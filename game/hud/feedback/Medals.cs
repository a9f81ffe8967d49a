using System.Numerics;

namespace Grimwall;

/// Pops an element in with a bounce, and fades it out.
public sealed class PopAnimation : Component
{
    private const float IN = 0.18f, OUT = 0.25f;
    /// Seconds until it fades out by itself; 0 for never.
    private float _stay;
    private Group _group;

    protected override void OnWake() => _group = Get<Group>()!;
    public void Show()
    {
        Tween.Stop(_group, "alpha");
        _group.Alpha = 1;
        Node.LocalScale = new(0.6f);
        Node.ScaleTo(1, IN, Ease.Bounce);
        if (_stay > 0) _group.FadeTo(0, OUT, realTime: false, delay: _stay);
    }
    public void Hide() => _group.FadeTo(0, OUT, realTime: false);
}

public sealed class BattleAnimatedText : Component
{
    private Label _medalPoints;
    private PopAnimation _medalPointsAnimator;

    public void Show(string text)
    {
        Node.Active = true;
        _medalPointsAnimator.Show();
        _medalPoints.Text = text;
    }
    public void Hide(bool isImmidiate) { if (isImmidiate) Node.Active = false; else if (Node.Active) _medalPointsAnimator.Hide(); }
}

/// Where an icon of the row goes when newer ones push it on.
public struct AnimationStep { public float positionX, duration, scaleEnd, alpha; }

public sealed class BattleMedalView : Component
{
    public Image image;
    public Label medalCount;
    public Group canvasGroup;
}

/// One medal icon, animated along the row as newer ones arrive.
public sealed class BattleMedal
{
    private readonly BattleMedalView _view;
    private readonly List<AnimationStep> _animationSteps;
    private int _animationIndex;

    public BattleMedal(BattleMedalView view, IEnumerable<AnimationStep> steps)
    {
        (_view, _animationSteps) = (view, [.. steps]);
        view.Node.ResetCoords();
    }

    public void ShowNewMedal(Sprite sprite, int count)
    {
        SetNewSprite(sprite);
        SetMedalCount(count);
        Appearance();
    }
    public void SetNewSprite(Sprite sprite)
    {
        _animationIndex = 0;
        _view.Node.Active = true;
        _view.Node.MoveToEnd();
        _view.image.Sprite = sprite;
    }
    public void SetMedalCount(int count)
    {
        _view.medalCount.Node.Active = count > 1;
        _view.medalCount.Text = $"X{count}";
    }
    public void Appearance()
    {
        _view.Node.ResetCoords();
        _view.Node.LocalScale = new(1.8f);
        _view.canvasGroup.Alpha = 0;
        AnimationStep(_animationSteps[0]);
    }
    public void MoveToNextAnimationStep()
    {
        if (_animationIndex < _animationSteps.Count - 1) _animationIndex++;
        AnimationStep(_animationSteps[_animationIndex]);
    }
    private void AnimationStep(AnimationStep step)
    {
        _view.canvasGroup.FadeTo(step.alpha, step.duration, realTime: false);
        _view.Node.ScaleTo(step.scaleEnd, step.duration);
        _view.Node.MoveLocalTo(_view.Node.LocalPosition with { X = step.positionX }, step.duration);
    }
    public void Hide(bool isImmidiate) { if (isImmidiate) _view.Node.Active = false; else _view.canvasGroup.FadeTo(0, 0.25f, realTime: false); }
}

/// Shows the medals earned by a kill, one per second.
public sealed class BattleMedalsViewer : Component
{
    private const float TIME_FOR_MEDAL = 1;

    private BattleMedalView _template;
    private BattleAnimatedText _medalName;
    private Sprite[] _sprites = [];
    private AnimationStep[] _animationSteps = [];
    private readonly Queue<Medal> _battleMedalsWaited = new();
    private readonly Queue<BattleMedal> _showedOnScreen = new(), _poolMedals = new();
    private bool _isShowing;

    public void ShowMedal(IEnumerable<Medal> medals)
    {
        if (!Node.ActiveInScene) return;
        foreach (Medal medal in medals) _battleMedalsWaited.Enqueue(medal);
        if (_battleMedalsWaited.Count > 0 && !_isShowing) ShowingOnebyOne().Forget();
    }
    public async Task ShowingOnebyOne()
    {
        _isShowing = true;
        while (_battleMedalsWaited.TryDequeue(out Medal? medal))
        {
            ShowNewMedal(medal);
            await Tasks.Seconds(TIME_FOR_MEDAL, DestroyToken);
        }
        HideAll(false);
        _isShowing = false;
    }
    public void ShowNewMedal(Medal medal)
    {
        BattleMedal icon = GetMedal();
        foreach (BattleMedal shown in _showedOnScreen) shown.MoveToNextAnimationStep();
        _showedOnScreen.Enqueue(icon);
        _medalName.Show(Texts.Get(medal.TitleLocalizationKey));
        Sprite? sprite = Array.Find(_sprites, s => s.Name.EndsWith("/" + medal.Icon));
        if (sprite is null) Log.Error($"No sprite for {medal.Icon} type:{medal.Type}");
        icon.ShowNewMedal(sprite ?? _sprites[0], medal.Multiplier);
    }
    private BattleMedal GetMedal()
    {
        if (_showedOnScreen.Count >= _animationSteps.Length) return _showedOnScreen.Dequeue();
        if (_poolMedals.TryDequeue(out BattleMedal? pooled)) return pooled;
        BattleMedalView view = _template.Node.Copy(Node).Get<BattleMedalView>()!;
        view.Node.Active = true;
        return new(view, _animationSteps);
    }
    public void HideAll(bool isImmidiate)
    {
        _medalName.Hide(isImmidiate);
        while (_showedOnScreen.TryDequeue(out BattleMedal? icon))
        {
            icon.Hide(isImmidiate);
            _poolMedals.Enqueue(icon);
        }
    }
    protected override void OnDisable()
    {
        _battleMedalsWaited.Clear();
        HideAll(true);
        foreach (BattleMedal icon in _poolMedals) icon.Hide(true);
    }
}

/// One line of the score feed, below the points total.
public sealed class BattlePoint(BattleAnimatedText view)
{
    private const float TIME_FOR_HIDE = 2, STEP_BATTLE_POINT = -70, STEP_DURATION = 0.25f;

    private int _index;
    private MedalType _medalType;
    private DateTime _timeForHide;

    public TimeSpan TimeForHide => _timeForHide - Clock.Now;

    public bool TryUpdate(Medal medal)
    {
        if (medal.Type != _medalType) return false;
        _timeForHide = Clock.Now.AddSeconds(TIME_FOR_HIDE);
        return true;
    }
    public void ShowNewMedal(Medal medal, int index)
    {
        (_index, _medalType, _timeForHide) = (index, medal.Type, Clock.Now.AddSeconds(TIME_FOR_HIDE));
        Tween.Stop(view.Node, "position");
        view.Node.ResetCoords();
        view.Node.LocalPosition = Place;
        view.Show(Texts.Get(medal.TitleLocalizationKey));
    }
    private Vector3 Place => new(0, _index * STEP_BATTLE_POINT, 0);
    public void MoveUp()
    {
        if (_index > 0) _index--;
        view.Node.MoveLocalTo(Place, STEP_DURATION);
    }
    public void Hide(bool isImmidiate) => view.Hide(isImmidiate);
}

/// The score feed: shows the points just earned, as a total and line by line.
public sealed class BattlePointsViewer : Component
{
    private const int MAX_POINTS_COUNT = 3;

    private BattleAnimatedText _medalPoints, _template;
    private Node _holder;
    private readonly Queue<BattlePoint> _showedOnScreen = new(), _poolMedals = new();
    private BattlePoint? _lastBattlePoint;
    private int _points;
    private bool _isHiding;

    public void ShowPointsMessageForKill(IEnumerable<Medal> medals)
    {
        if (!Node.ActiveInScene || BattleActivity.KillMedal is not { } kill) return;
        _points = kill.PointsCount + medals.Sum(medal => medal.PointsCount);
        ShowMedalPoints();
        ShowNewPointsMessage(kill);
    }
    public void ShowPointsMessage(Medal medal) { if (Node.ActiveInScene) ShowMedal(medal); }
    public void ShowPointsMessage(MedalType type) { if (BattleActivity.Find(type) is { } medal) ShowPointsMessage(medal); }

    public void ShowMedal(Medal medal)
    {
        if (_showedOnScreen.Count > 0 && _lastBattlePoint?.TryUpdate(medal) == true)
        {
            _points += medal.PointsCount;
            ShowMedalPoints();
            return;
        }
        _points = medal.PointsCount;
        ShowMedalPoints();
        ShowNewPointsMessage(medal);
    }
    public void ShowMedalPoints() => _medalPoints.Show($"+ {_points}");

    public void ShowNewPointsMessage(Medal medal)
    {
        BattlePoint line = GetBattlePointMessage();
        if (_showedOnScreen.Count >= MAX_POINTS_COUNT) HideFirst();
        line.ShowNewMedal(medal, _showedOnScreen.Count);
        _showedOnScreen.Enqueue(line);
        _lastBattlePoint = line;
        if (!_isHiding) WaitForHide().Forget();
    }
    private BattlePoint GetBattlePointMessage()
    {
        if (_poolMedals.TryDequeue(out BattlePoint? pooled)) return pooled;
        BattleAnimatedText view = _template.Node.Copy(_holder).Get<BattleAnimatedText>()!;
        view.Node.Active = true;
        return new(view);
    }
    public void HideFirst()
    {
        BattlePoint first = _showedOnScreen.Dequeue();
        first.Hide(false);
        _poolMedals.Enqueue(first);
        foreach (BattlePoint line in _showedOnScreen) line.MoveUp();
    }
    public async Task WaitForHide()
    {
        _isHiding = true;
        while (_showedOnScreen.TryPeek(out BattlePoint? first))
        {
            if (first.TimeForHide > TimeSpan.Zero) await Tasks.Seconds((float)first.TimeForHide.TotalSeconds, DestroyToken);
            else HideFirst();
        }
        _isHiding = false;
    }
    protected override void OnDisable()
    {
        _medalPoints.Hide(true);
        while (_showedOnScreen.TryDequeue(out BattlePoint? line)) _poolMedals.Enqueue(line);
        foreach (BattlePoint line in _poolMedals) line.Hide(true);
    }
}
