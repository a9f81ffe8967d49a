/// <summary>
/// Saves screenshots of weapons in a real battle: idle, firing and aiming. An argument such as 3+1+11 mounts
/// devices on the weapon.
/// </summary>
internal static class ArsenalGallery
{
    public static async void Play(string[] weapons, string folder)
    {
        Directory.CreateDirectory(folder);
        LocalServices.Begin(new(Connection.CONFIG_SERVER_URL));
        // Not awaited; the wait for a ready weapon controller below tells when the battle can be
        // used.
        StraightToBattle.Begin(BattleModeType.TeamClassic).Forget();
        await Tasks.Until(() => GlobalVariables.MyWeaponController is { Ready: true });
        await Tasks.Seconds(3);
        Node.FindAll<DesktopKeys>().Single().Enabled = false; // the idle mouse would end the aiming
        foreach (string weapon in weapons)
        {
            // The first number is the weapon, the rest are its devices: 3+1+11 gives weapon 3 with
            // devices 1 and 11.
            short[] ids = [.. weapon.Split('+').Select(short.Parse)];
            WeaponController hands = GlobalVariables.MyWeaponController!;
            Slot slot = DB.Weapons.GetItem(ids[0])!.Type == WeaponType.Pistol ? Slot.Secondary : Slot.Primary;
            hands.ChangeWeapon(slot, new([.. ids[1..]], ids[0], 1), false, null);
            await Tasks.Seconds(1);
            // The new weapon may lie in the slot that is not in hand, for example a pistol after a
            // rifle. Then it has to be drawn first.
            if (hands.ActiveSlot != slot)
            {
                hands.Equip(slot);
                await Tasks.Seconds(1);
            }
            await Picture("a");
            hands.StartShooting();
            int loaded = hands.CurrentWeapon!.Ammo.InClip;
            // Waits for the first round to leave the clip, so that the picture shows firing. It
            // also ends if no weapon is held any more.
            await Tasks.Until(() => hands.CurrentWeapon is not { } held || held.Ammo.InClip < loaded);
            await Picture("b");
            hands.StopShooting();
            await Tasks.Seconds(1);
            hands.Hands.ToggleScope(true);
            await Tasks.Seconds(1);
            await Picture("c");
            hands.Hands.ToggleScope(false);
            await Tasks.Seconds(1);

            // Weapon 3 gives 03a.png idle, 03b.png firing and 03c.png aiming. The frame lets the
            // picture be taken before the pose changes.
            async Task Picture(string name)
            {
                Screen.TakePicture(Path.Combine(folder, $"{ids[0]:00}{name}.png"));
                await Tasks.Frames(1);
            }
        }
        App.Quit();
    }
}
