namespace Grimwall;

/// <summary>Bot AI values that can be tuned while the game runs. They apply in every mode.</summary>
public sealed class TestRangeBotSettings : TestRangeSettings
{
    /// <summary>A bot picks a new aim error once its aim is this close to the target (a cosine).</summary>
    public static float DOT_ROTATION_FOR_NEXT_TARGET = 0.99f;

    /// <summary>A behaviour tree spares a player who faces more than this the way the bot does (a cosine).</summary>
    public static float BOT_IGNORE_PLAYER_ANGLE;

    /// <summary>Per cent of health at which a behaviour tree turns on the attacker who has hit it most.</summary>
    public static float HEALTH_FOR_DANGEROUS = 50;

    // only the window reads these
    public static float FAKE_TARGET_OFFSET = 2;
    public static float TEST_WEAPON;

    public override string GetName => "Bot Settings";

    protected override void FillTable()
    {
        ShowValue("BOT_IGNORE_PLAYER_ANGLE", BOT_IGNORE_PLAYER_ANGLE, value => BOT_IGNORE_PLAYER_ANGLE = value);
        ShowValue("FAKE_TARGET_OFFSET", FAKE_TARGET_OFFSET, value => FAKE_TARGET_OFFSET = (int)value);
        ShowValue(
            "DOT_ROTATION_FOR_NEXT_TARGET",
            DOT_ROTATION_FOR_NEXT_TARGET,
            value => DOT_ROTATION_FOR_NEXT_TARGET = value
        );
        ShowValue("TEST_WEAPON", TEST_WEAPON, ArmBots);
    }

    /// <summary>Gives every bot the weapon of that id. A half-typed id names no weapon and does nothing.</summary>
    private static void ArmBots(float weaponId)
    {
        if (weaponId is < 0 or > short.MaxValue || DB.Weapons.GetItem((short)weaponId) is not { } weapon)
            return;
        foreach (VirtualPlayer player in Players.CurrentPlayers)
            if (player.PlayerController.Alive() is BotController bot)
                bot.WeaponController.ChangeWeapon(Slot.Primary, new(weapon.Id), pickedUp: true, onComplete: null);
    }
}
