using System.Collections;
using System.Globalization;

namespace Grimwall;

/// Shows the equipped character, the loadout and the unlocked modes; refreshed when the lobby becomes active.
public sealed class BattlePreview : Component
{
    private Label _character;
    private Label _ability;
    private Label _modes;
    private LoadoutCard _primary;
    private LoadoutCard _secondary;
    private LoadoutCard _grenade;
    private LoadoutCard _medkit;

    protected override void OnEnable() => Events.OnWindowActive += Show;
    protected override void OnDisable() => Events.OnWindowActive -= Show;

    private void Show(WindowBase? window)
    {
        if (window?.Type != WindowType.Lobby) return;
        if (Equipments.Character.GetModel() is { } character) { _character.Key = character.Prefab; _ability.Key = character.Prefab + "UltaTitle"; }
        _primary.Show(Equipments.Weapons.Primary.GetModel());
        _secondary.Show(Equipments.Weapons.Secondary.GetModel());
        _grenade.Show(Equipments.Grenade.GetModel());
        _medkit.Show(Equipments.MedKit.GetModel());
        static bool IsOffered(BattleMode mode) => mode.AvailableInRandom && mode.UnlockLevel <= GameParams.Level.Value;
        IEnumerable<BattleMode> modes = BattleStarter.AllModes().Where(IsOffered);
        _modes.Text = string.Join("  ·  ", modes.Select(mode => Texts.Get(mode.TitleLocalizationKey)));
    }
}
