/*
 * Takes one icon through a list of steps, each with an X position, scale, alpha and duration.
 * ShowNewMedal starts it at step 0, and BattleMedalsViewer calls MoveToNextAnimationStep whenever
 * a newer medal arrives. The viewer also reuses these objects, so ShowNewMedal has to reset the
 * index, active state, position, scale and alpha left by the previous use.
 */
namespace Grimwall;

/// <summary>One medal icon, animated along the row as newer ones arrive.</summary>
public sealed class BattleMedal
{
    private readonly BattleMedalView _view;
    private readonly List<AnimationStep> _animationSteps;
    private int _animationIndex;

    public BattleMedal(BattleMedalView view, IEnumerable<AnimationStep> steps)
    {
        _view = view;
        _animationSteps = [.. steps];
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
        // A single medal shows no multiplier; the label appears from X2 on.
        _view.medalCount.Node.Active = count > 1;
        _view.medalCount.Text = $"X{count}";
    }

    public void Appearance()
    {
        // X is set at once to the target of step 0, so the icon appears in place and only its
        // scale, from 1.8, and its alpha, from 0, are animated.
        _view.Node.LocalPosition = _view.Node.LocalPosition with { X = _animationSteps[0].positionX };
        _view.Node.LocalScale = new(1.8f);
        _view.canvasGroup.Alpha = 0;
        foreach (Sparks burst in _view.particles)
            burst.Restart();
        AnimationStep(_animationSteps[0]);
    }

    public void MoveToNextAnimationStep()
    {
        // The last step is held: with four steps the index runs 0, 1, 2, 3 and then stays at 3.
        if (_animationIndex < _animationSteps.Count - 1)
            _animationIndex++;
        AnimationStep(_animationSteps[_animationIndex]);
    }

    private void AnimationStep(AnimationStep step)
    {
        _view.canvasGroup.FadeTo(step.alpha, step.duration, realTime: false);
        _view.Node.ScaleTo(step.scaleEnd, step.duration);
        _view.Node.MoveLocalTo(_view.Node.LocalPosition with { X = step.positionX }, step.duration);
    }

    public void Hide(bool isImmidiate)
    {
        foreach (Sparks burst in _view.particles)
            burst.Stop();
        // Only the immediate way deactivates the node here; the other fades it over a quarter of a
        // second.
        if (isImmidiate)
            _view.Node.Active = false;
        else
            _view.canvasGroup.FadeTo(0, 0.25f, realTime: false);
    }
}
