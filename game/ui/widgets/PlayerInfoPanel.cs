/*
 * Fills a panel about one player from a target and its weapon data. SetTarget does this in one
 * pass and turns the node on last, so a hidden panel appears only once it is filled. Without a
 * live target, or when filling fails, the node is hidden.
 */
namespace Grimwall;

/// <summary>Shows the name, portrait and weapons of the killer or the spectated player.</summary>
public sealed class PlayerInfoPanel : Component
{
    [FromTemplate]
    private Label _playerName;

    [FromTemplate]
    private Image _character;

    [FromTemplate]
    private WeaponPanelDevices _primaryWeapon;

    [FromTemplate]
    private WeaponPanelDevices _secondaryWeapon;
    private ObjectTarget? _currentTarget;

    public void SetTarget(ObjectTarget? target, PlayerWeaponData data, bool isKiller)
    {
        ClearTarget();
        if (!target.IsAlive())
        {
            Node.Active = false;
            return;
        }
        // A failure in here is logged and not passed on, so the caller carries on and no
        // half-filled panel stays visible.
        try
        {
            _currentTarget = target;
            VirtualPlayer player = target.Player!;
            _playerName.Text = player.nickname;
            // The portrait needs both a character record and its icon; if either is missing, the
            // rest is still filled.
            if (
                DB.Characters.GetItem(player.Character) is { } character
                && PrefabLoader.GetCharacterIcon(character.Prefab) is { } face
            )
                _character.Sprite = face;
            _primaryWeapon.SetWeapon(data.Primary.Id, data.Primary.Rank, data.Primary.Mods);
            _secondaryWeapon.SetWeapon(data.Secondary.Id, data.Secondary.Rank, data.Secondary.Mods);
            Node.Active = true;
        }
        catch (Exception failure)
        {
            Node.Active = false;
            Log.Error("PlayerInfoPanel.SetTarget: Exception: " + failure.Message);
        }
    }

    public void ClearTarget() => _currentTarget = null;
}
