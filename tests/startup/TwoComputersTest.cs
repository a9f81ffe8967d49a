/*
 * Checks that one account keeps its choices and earnings when it is used from two data folders.
 * The parent runs the services, gives each folder a profile of its own, and launches the game as a
 * child process with a named scenario that Play carries out through the menus. After the launches
 * it reads the stored profiles directly, so what counts is what reached the database. The runs
 * build on each other through the folders and the database, and their order can't be changed.
 */
using Tests.Services;
using Xunit;
using static MenuScreen;

namespace Tests.Startup;

/// <summary>
/// One player on two computers, each with its own data folder, and an account that both share. Every start of the game is
/// a process of its own.
/// </summary>
[Trait("Lane", "Evenings")]
public sealed class TwoComputersTest : IDisposable
{
    private const short Tern = 1;
    private const short Muzzle = 1;
    private const short Laser = 11;

    /// <summary>Reaches the ladder's rewards of 100 and 150 cash.</summary>
    private const int Points = 500;

    private readonly string _desktop = Directory.CreateTempSubdirectory("desktop-").FullName;
    private readonly string _laptop = Directory.CreateTempSubdirectory("laptop-").FullName;

    public void Dispose()
    {
        Directory.Delete(_desktop, recursive: true);
        Directory.Delete(_laptop, recursive: true);
    }

    [Fact]
    public async Task WhatIsChosenAndEarnedOnOneStaysOnTheOther()
    {
        if (OwnProcess.Task is { } task)
        {
            Play(task.Split('|'));
            return;
        }
        await using Served served = await Served.Start();
        long player = await Owner(served, _desktop);
        long guest = await Owner(served, _laptop);
        // Reads the profile again at each call, so every assertion sees the state after the latest
        // launch.
        Backend.Player Saved(long id) => served.Service<Backend.Database>().Player(id)!;
        // Gives the mounted device ids as text, such as "1 11 111" for Muzzle, Laser and 111,
        // which no run here mounts itself.
        string Mounted(long id) => string.Join(' ', Saved(id).Weapon(Tern)!.GetEquippedDevices().Values);
        string address = served.Address.ToString();

        await Start(_desktop, address, "signs in");
        Assert.Equal("1 111", Mounted(player));
        // The copied file makes the laptop sign in with the desktop's account. It has to follow
        // the first launch, as the copy fails if the file isn't there yet.
        File.Copy(Path.Combine(_desktop, "account"), Path.Combine(_laptop, "account"));
        await Start(_laptop, address, "moves in");
        // The laser was mounted before signing in, so it belongs to the laptop's own profile and
        // must not turn up in the account's.
        Assert.Equal("11 111", Mounted(guest));

        await Start(_laptop, address, "changes");
        Assert.Equal("1 11 111", Mounted(player));
        // "looks" has no case in Play: it goes to the lobby and ends. The unchanged result shows
        // that the desktop doesn't write back its older state.
        await Start(_desktop, address, "looks");
        Assert.Equal("1 11 111", Mounted(player));

        // what he chooses without the services waits for them
        await Start(_desktop, FreePort.NextAddress(), "plays offline");
        await Start(_desktop, address, "looks");
        // The launch with services has delivered both offline choices: the muzzle is gone and the
        // consent is refused.
        Assert.Equal(("11 111", false), (Mounted(player), Saved(player).Profile.AdsConsent));
    }

    /// <summary>A profile with some battles behind it and two attachments, to which the folder's device leads.</summary>
    private static async Task<long> Owner(Served served, string folder)
    {
        string device = Guid.NewGuid().ToString("N");
        File.WriteAllText(Path.Combine(folder, "device"), device);
        // The profile comes into being by signing in with the same device id that the folder
        // holds, so the game's first launch finds it.
        Caller player = await new Caller(served).SignIn(device);
        served.Edit(
            player,
            stored =>
            {
                stored.Profile.Level = 5;
                stored.Profile.PrivacyPolicyAccepted = true;
                // Begins as true, so that the refusal made offline can be seen to arrive.
                stored.Profile.AdsConsent = true;
                stored.Profile.TotalBattlesCount = 2;
                stored.Statistic(stored.Loadout.CharacterId).MatchTotal = 2;
                stored.Devices.Add(new() { WeaponId = Tern, DeviceId = Muzzle });
                stored.Devices.Add(new() { WeaponId = Tern, DeviceId = Laser });
            }
        );
        return player.UserId;
    }

    private static Task Start(string folder, string address, string what) =>
        OwnProcess.Succeeds(
            OwnProcess.Start(
                $"{typeof(TwoComputersTest).FullName}.{nameof(WhatIsChosenAndEarnedOnOneStaysOnTheOther)}",
                $"{what}|{address}|{folder}"
            )
        );

    // ---- in a process of its own

    private static void Play(string[] task)
    {
        Connection.CONFIG_SERVER_URL = task[1];
        App.DataFolder = task[2];
        Tasks.Enter();
        if (task[0] == "plays offline")
            LoggedErrors.Allow("Step"); // whichever step finds the services gone
        Scenes.Load("Startup");
        StartupRunTest.Until(() => WindowsController.IsActiveLobbyWindow, "the lobby");
        switch (task[0])
        {
            case "signs in":
                SignIn();
                Mount("MuzzleSlot", "Muzzle_1");
                break;
            case "moves in":
                Mount("LaserSlot", "Laser_1");
                Assert.Equal(250, CashFor(Points));
                SignIn();
                // The ladder pays 100 + 150 again after the sign-in, since the account's profile
                // hasn't climbed it yet. Progress carried over from the laptop's own profile would
                // give less.
                Assert.Equal(250, CashFor(Points));
                break;
            case "changes":
                // The muzzle was mounted on the desktop, so this shows that the laptop has taken
                // over the account's profile.
                Assert.True(DB.Devices.IsEquipped(Tern, Muzzle));
                Mount("LaserSlot", "Laser_1");
                break;
            case "plays offline":
                Assert.True(Offline.Settings.IsOffline);
                // Equipping the empty entry takes the muzzle off.
                Mount("MuzzleSlot", "MuzzleBrake_empty");
                WindowsController.Show(WindowType.AdConsent);
                Settle();
                ((PopupAdConsent)WindowsController.ActiveWindow!).OnClick(false);
                break;
        }
        Preferences.Save();
    }

    /// <summary>By the button in the lobby. Of two profiles he takes the account's.</summary>
    private static void SignIn()
    {
        Node.FindFirst<PlayServicesConnector>()!.ConnectToSocial();
        var choice = Node.FindFirst<PanelProgressSelect>()!;
        StartupRunTest.Until(
            () =>
            {
                // The choice between profiles need not appear; when it is on top it is answered,
                // and in either case the stored flag ends the wait.
                if (Overlay.Top == choice)
                    choice.OnSocialClick();
                return Preferences.Plain.GetInt(StepSocialConnect.KEY_SOCIAL_CONNECTED) == 1;
            },
            "the account's profile"
        );
        // The lobby can count as active while the loading screen still covers it, so both are
        // checked before the menus are used.
        StartupRunTest.Until(() => WindowsController.IsActiveLobbyWindow && !LoadingMenu.IsActive, "the lobby again");
        Settle();
    }

    private static void Mount(string slot, string device)
    {
        // Closing everything first lets Mount begin from the same state, whatever the caller left
        // open.
        WindowsController.CloseAll();
        WindowsController.Show(WindowType.Customize);
        Settle();
        Press("Primary", slot, device, "Equip");
    }

    /// <summary>What a survival run of so many points brings.</summary>
    private static int CashFor(int points)
    {
        int before = GameParams.SoftCurrency.Value;
        CacheChanges.CacheInsanity.SendPointsToBase(points, ServerActions.UpdateProfile);
        // The unsent points vanish from the cache when the reply is in, and not before then is the
        // balance worth comparing.
        StartupRunTest.Until(() => !CacheChanges.CacheInsanity.IsExist, "the reply");
        return GameParams.SoftCurrency.Value - before;
    }
}
