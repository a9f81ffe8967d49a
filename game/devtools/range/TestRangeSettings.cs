namespace Grimwall;

/// <summary>Base of the tuning assets. Each fills one window with rows that read and write live values.</summary>
public abstract class TestRangeSettings : Asset
{
    protected PlayerController? myPlayer;
    protected TestRangeTemplatedWindow? templatedWindow;

    public virtual string GetName => Name;

    /// <summary>The firearm in the player's hands, or null.</summary>
    protected WeaponLogic? HeldWeapon => myPlayer?.WeaponController.CurrentWeapon;

    public virtual void Init(TestRangeTemplatedWindow window)
    {
        myPlayer = GlobalVariables.MyPlayerController!;
        myPlayer.CharacterEvents.onWeaponChange += OnWeaponChange;
        templatedWindow = window;
        FillTable();
    }

    /// <summary>Lets go of the player and the window: an asset outlives the scene.</summary>
    public virtual void Release()
    {
        myPlayer?.CharacterEvents.onWeaponChange -= OnWeaponChange;
        myPlayer = null;
        templatedWindow = null;
    }

    protected virtual void FillTable() { }

    protected virtual void OnWeaponChange(WeaponLogic weapon) { }

    protected TestRangeSettingTemplate CreateTemplate(string title) => templatedWindow!.CreateTemplate(title);

    protected void ShowCaption(string title) => CreateTemplate(title);

    protected void ShowLabel(string title, string text) => CreateTemplate(title).SetValue(text);

    protected void ShowValue(string title, object? value, Action<float> edit, bool isShown = true)
    {
        TestRangeSettingTemplate row = CreateTemplate(title);
        row.SetValue(value);
        row.SetValueOnChange(edit);
        row.SetActive(isShown);
    }

    /// <summary>Shows the switch of a group of rows. Flipping it stores the flag and fills the window again.</summary>
    protected void ShowSwitch(string title, bool isOn, Action<bool> store)
    {
        TestRangeSettingTemplate row = CreateTemplate(title);
        row.SetBool(isOn);
        row.SetBoolOnChange(flipped =>
        {
            store(flipped);
            FillTable();
        });
    }
}
