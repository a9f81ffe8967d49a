/*
 * Passes a toggle's state changes on to the colour changer beside it, as true for selected and
 * false for any other state.
 */
namespace Grimwall;

/// <summary>A toggle that shows by its colours whether it is selected.</summary>
[Dormant("No window has a switch of this kind.")]
public sealed class ToggleOptions : Component
{
    private IChanger _colorChanger;
    private Toggle _toggle;

    protected override void OnWake()
    {
        _colorChanger = Get<IChanger>()!;
        _toggle = Get<Toggle>()!;
        _toggle.StateChanged += Show;
    }

    protected override void OnDestroy() => _toggle.StateChanged -= Show;

    private void Show(ControlState state)
    {
        // A change that comes while the node is hidden is dropped, not caught up later.
        if (Node.ActiveInScene)
            _colorChanger.Change(state == ControlState.Selected);
    }
}
