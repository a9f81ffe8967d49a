using System.Collections;
using System.Globalization;

namespace Grimwall;

/// A lobby card for one loadout item: a weapon with its power, or a consumable with its count.
public sealed class LoadoutCard : Component
{
    private Label? _title;
    private Label _number;
    private Image _picture;
    private RarityElement? _rarity;

    public void Show(Weapon? weapon)
    {
        Node.Active = weapon is not null;
        if (weapon is null) return;
        Show(PrefabLoader.GetWeaponIcon(weapon.Prefab), $"<sprite name=\"power\"> {DB.Weapons.GetUserItemLevel(weapon.Id).Power}");
        if (_title.IsAlive()) _title.Key = weapon.Prefab + "Title";
        if (_rarity.IsAlive()) _rarity.SetRarity((int)weapon.Rarity);
    }
    public void Show(Grenade? grenade)
    {
        Node.Active = grenade is not null;
        if (grenade is not null) Show(PrefabLoader.GetGrenadeIcon(grenade.Icon), DB.Grenades.GetAmount(grenade.Id).ToString(CultureInfo.InvariantCulture));
    }
    public void Show(MedKit? medkit)
    {
        Node.Active = medkit is not null;
        if (medkit is not null) Show(PrefabLoader.GetMedkitIcon(medkit.Icon), DB.MedKits.GetAmount(medkit.Id).ToString(CultureInfo.InvariantCulture));
    }
    private void Show(Sprite? picture, string number)
    {
        _picture.Sprite = picture;
        if (_number.Text != number) _number.Text = number;
    }
}

/// Shows the equipped character, the loadout and the unlocked modes; refreshed when the lobby becomes active.
public sealed class BattlePreview : Component
{
    private Label _character, _ability, _modes;
    private LoadoutCard _primary, _secondary, _grenade, _medkit;

    protected override void OnEnable() => Events.OnWindowActive += Show;
    protected override void OnDisable() => Events.OnWindowActive -= Show;

    private void Show(WindowBase? window)
    {
        if (window?.Type != WindowType.Lobby) return;
        if (Equipments.Character.GetModel() is { } character) (_character.Key, _ability.Key) = (character.Prefab, character.Prefab + "UltaTitle");
        _primary.Show(Equipments.Weapons.Primary.GetModel());
        _secondary.Show(Equipments.Weapons.Secondary.GetModel());
        _grenade.Show(Equipments.Grenade.GetModel());
        _medkit.Show(Equipments.MedKit.GetModel());
        static bool IsOffered(BattleMode mode) => mode.AvailableInRandom && mode.UnlockLevel <= GameParams.Level.Value;
        IEnumerable<BattleMode> modes = BattleStarter.AllModes().Where(IsOffered);
        _modes.Text = string.Join("  ·  ", modes.Select(mode => Texts.Get(mode.TitleLocalizationKey)));
    }
}

/// Disables a battle button, and shows a note, while no battle can start without the server.
public sealed class NeedsServer : Component
{
    private Node? _note;

    protected override void OnEnable()
    {
        Connection.onChangeConnection += Show;
        Show();
    }
    protected override void OnDisable() => Connection.onChangeConnection -= Show;
    private void Show()
    {
        Get<Button>()!.Interactable = MainMenuLoader.CanFight;
        if (_note.IsAlive()) _note.Active = !MainMenuLoader.CanFight;
    }
}

/// Blinks the quests button's outline while a daily quest's reward is unclaimed.
[Dormant("Not built yet: the lobby's quests button.")]
public sealed class TasksButtonOutliner : Component
{
    private Node outlineObject;
    private Graphic outlineImage;
    private Color _currentColour;
    private Routine? _blinking;

    protected override void OnEnable()
    {
        if (!DB.Quests.TryGetQuest(QuestType.Daily, QuestState.Finish, out _)) return;
        outlineObject.Active = true;
        _blinking = StartRoutine(Blink());
    }
    protected override void OnDisable()
    {
        StopRoutine(_blinking);
        _blinking = null;
        outlineObject.Active = false;
    }
    private IEnumerator Blink()
    {
        while (true)
        {
            _currentColour = outlineImage.Color;
            outlineImage.Color = _currentColour.WithAlpha(1 - (float)Math.Abs(Clock.Time * 2 % 2 - 1));
            yield return null;
        }
    }
}

[Dormant("The tutorial never starts, so nothing hides from it.")]
public sealed class TutorialHider : Component
{
    protected override void OnEnable() => Node.Active = UserData.IsTutorComplete();
}

/// Hides its node when the window that it opens doesn't exist.
public sealed class NeedsWindow : Component
{
    private WindowType _windowType;
    protected override void OnWake() => Node.Active = WindowsController.Exists(_windowType);
}

public sealed class ForDevelopers : Component
{
    protected override void OnWake() => Node.Active = Dal.Settings.IsDeveloper;
}

/// Switches the back button's icon to "exit" while a base window is on top.
public sealed class BackOrOut : Component
{
    private Sprite _back, _out;

    protected override void OnEnable()
    {
        Events.OnWindowActive += Show;
        Show(WindowsController.ActiveWindow);
    }
    protected override void OnDisable() => Events.OnWindowActive -= Show;
    private void Show(WindowBase? window)
    {
        Sprite icon = window is { Settings.IsBase: true } ? _out : _back;
        if (Get<Button>() is { } button && button.Icon != icon) button.Icon = icon;
    }
}

/// Not built yet: the lobby widget that shows the player's current offers in turn.
[Dormant("Not built yet: the offers in the lobby.")]
public sealed class WidgetController : Component
{
    /// Not built yet: replacing the offers that the widget shows.
    public void ResetOffers(List<UserOffer> offers) { }
}
