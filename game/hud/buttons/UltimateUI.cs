/*
 * Slides a mask between a hidden and an active position, with a sound on the way in. PlayBegin
 * switches the mask on before moving it, and PlayEnd switches it off only after the slide out has
 * ended.
 */
namespace Grimwall;

/// <summary>A mask that slides in while certain abilities run.</summary>
public sealed class UltimateUI : Component
{
    [FromTemplate]
    private Node _mask;

    [FromTemplate]
    private Vector3 _hidePos;

    [FromTemplate]
    private Vector3 _activePos;

    [FromTemplate]
    private AudioClip? _actionSound;

    public static UltimateUI? Instance
    {
        get => field.Alive();
        private set;
    }

    protected override void OnWake()
    {
        // Keeps the first instance while it is alive.
        Instance ??= this;
        if (Get<Rect>() is { } rect)
            rect.Pivot = new(0.5f);
        _mask.LocalPosition = _hidePos;
        _mask.Active = false;
    }

    public void PlayBegin(float time)
    {
        _mask.Active = true;
        _mask.MoveLocalTo(_activePos, time);
        InterfaceSoundController.Instance?.PlaySound(_actionSound, 1);
    }

    public void PlayEnd(float time) => _mask.MoveLocalTo(_hidePos, time).Then(() => _mask.Active = false);
}
