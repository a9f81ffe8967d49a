namespace CharacterPrefabSystem;

/// What the local player does with mouse and keys besides looking and going.
public sealed class DesktopKeys : Component
{
    private FireButton _fire;
    private bool _fires, _calls;

    protected override void OnFrame()
    {
        if (GlobalVariables.MyPlayerController is not { } player || GlobalVariables.MyWeaponController is not { Ready: true } weapons) return;
        bool free = Keys.CursorLocked && !player.IsDead;
        // what is held when a window opens is let go
        Switch(ref _fires, free && Keys.MouseHeld(0), _fire.OnPress);
        Switch(ref _calls, free && Keys.Held(Key.Q), CallAbility);
        if (!free) return;
        weapons.Hands.ToggleScope(Keys.MouseHeld(1));
        if (Keys.Pressed(Key.R)) weapons.Reload(false);
        if (Keys.Pressed(Key.One)) Take(weapons, Slot.Primary);
        if (Keys.Pressed(Key.Two)) Take(weapons, Slot.Secondary);
        if (Keys.Pressed(Key.V)) weapons.AttackMelee();
        if (Keys.Pressed(Key.G)) Take(weapons, Slot.Grenade);
        if (Keys.Pressed(Key.H)) Take(weapons, Slot.Medkit);
    }
    private static void Switch(ref bool state, bool now, Action<bool> act)
    {
        if (state == now) return;
        state = now;
        act(now);
    }
    private static void Take(WeaponController weapons, Slot slot) { if (weapons.ActiveSlot != slot) weapons.Equip(slot); }
    private static void CallAbility(bool pressed)
    {
        if (InterfaceController.Instance?.UltaView.Alive() is not { } button) return;
        if (pressed) button.OnPressDown(); else button.OnPressUp();
    }
}
