namespace Grimwall;

/// <summary>One player in a list of the friends window. At most one is selected and shows its buttons.</summary>
[Dormant("The friends window fills no list.")]
public sealed class FriendsSlotFrame : Component
{
    private static readonly List<FriendsSlotFrame> _allFriends = [];

    public static Action? OnSelected;

    [FromTemplate]
    private ColorChanger _colorChanger;

    [FromTemplate]
    private Node _buttons;
    private bool _isSelected;

    /// <summary>The slot that was selected last, even if it no longer is.</summary>
    public static FriendsSlotFrame? Selected { get; private set; }

    protected override void OnWake() => _allFriends.Add(this);

    protected override void OnDestroy() => _allFriends.Remove(this);

    public void OnPress()
    {
        foreach (FriendsSlotFrame slot in _allFriends)
            slot.SetSelected(slot == this && !_isSelected);
    }

    public void SetSelected(bool state)
    {
        _isSelected = state;
        _colorChanger.Change(state);
        _buttons.Active = state;
        if (!state)
            return;
        Selected = this;
        OnSelected?.Invoke();
    }
}
