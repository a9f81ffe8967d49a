/*
 * Polls the keys once a frame and turns them into calls on the local player's weapons, fire button
 * and ability button. Fire and the ability are tracked as held states in _fires and _calls, so
 * that a press and its release are passed on as changes. The other commands act directly, and only
 * while the cursor is locked and the player lives. Nothing is read until both the player and ready
 * weapons exist.
 */
namespace CharacterPrefabSystem;

/// <summary>Handles the local player's mouse and key commands other than looking and moving.</summary>
public sealed class DesktopKeys : Component
{
    [FromTemplate]
    private FireButton _fire;
    private bool _fires;
    private bool _calls;

    protected override void OnFrame()
    {
        if (GlobalVariables.MyPlayerController is not { } player)
            return;
        if (GlobalVariables.MyWeaponController is not { Ready: true } weapons)
            return;
        bool free = Keys.CursorLocked && !player.IsDead;
        // what is held when a window opens is let go
        if (Changes(ref _fires, free && KeyMap.Held(Command.Fire)))
            _fire.OnPress(_fires);
        // pressed or still held while a weapon came up: it fires once it can
        else if (_fires && weapons is { Hands.IsLocked: false, CurrentWeapon.isShooting: false })
            _fire.OnPress(true);
        // While not free the key isn't read here, so _calls keeps its value and the next branch
        // can tell that an ability was under way.
        if (free && Changes(ref _calls, KeyMap.Held(Command.Ability)))
            CallAbility(_calls);
        else if (!free && Changes(ref _calls, false))
            InterfaceController.Instance?.UltaView.Alive()?.CancelPlanning(); // a release would throw it
        if (!free)
            return;
        weapons.Hands.ToggleScope(KeyMap.Held(Command.Aim));
        if (KeyMap.Pressed(Command.Reload))
            weapons.Reload(false);
        if (KeyMap.Pressed(Command.Primary))
            Take(weapons, Slot.Primary);
        if (KeyMap.Pressed(Command.Secondary))
            Take(weapons, Slot.Secondary);
        if (KeyMap.Pressed(Command.Melee))
            weapons.AttackMelee();
        if (KeyMap.Pressed(Command.Grenade))
            Take(weapons, Slot.Grenade);
        if (KeyMap.Pressed(Command.Medkit))
            Take(weapons, Slot.Medkit);
    }

    /// <summary>
    /// Stores the new value and reports whether it differed: false to true gives true, and the same
    /// key still held on the next frame gives false.
    /// </summary>
    private static bool Changes(ref bool state, bool now)
    {
        if (state == now)
            return false;
        state = now;
        return true;
    }

    /// <summary>
    /// Pressing the key of the slot in hand does nothing, so the weapon isn't equipped anew.
    /// </summary>
    private static void Take(WeaponController weapons, Slot slot)
    {
        if (weapons.ActiveSlot != slot)
            weapons.Equip(slot);
    }

    private static void CallAbility(bool pressed)
    {
        if (InterfaceController.Instance?.UltaView.Alive() is not { } button)
            return;
        if (pressed)
            button.OnPressDown();
        else
            button.OnPressUp();
    }
}
