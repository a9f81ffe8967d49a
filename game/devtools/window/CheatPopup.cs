namespace Grimwall;

/// <summary>A drop-down whose choice counts once it is confirmed, and can be reset.</summary>
public sealed class CheatPopup : Component
{
    [FromTemplate]
    private DropDown _popupList;

    [FromTemplate]
    private Button _button;

    /// <summary>The index of the option that would be confirmed.</summary>
    private int _default;
    public Action<string>? OnOkayAction;
    public Action? OnResetAction;

    protected override void OnWake()
    {
        _button.Click = OnOkayClick;
        _popupList.Changed = SetValue;
    }

    public void SetValue(List<string> options, string current)
    {
        _popupList.Clear();
        _popupList.Add(options);
        SetValue(Math.Max(options.IndexOf(current), 0));
    }

    public void SetValue(int index)
    {
        _default = index;
        _popupList.Selected = index;
    }

    public void OnOkayClick() => OnOkayAction?.Invoke(_popupList.Options[_default]);

    public void OnResetClick() => OnResetAction?.Invoke();
}
