/*
 * Tests when phone notifications are scheduled and how the desktop shows them. A Recorder takes
 * the platform's place: a test adds notifications to the manager, calls Minimise(true), which
 * makes the manager schedule what still applies, and reads the titles and times recorded;
 * Minimise(false) clears them. The data behind this is static, so the constructor resets it before
 * a test and Dispose cleans up. The last test goes past the manager and lets
 * DesktopNotificationManager start a script.
 */
using System.Runtime.Versioning;
using Tests.Data;
using Xunit;

public sealed class NotificationTests : IDisposable
{
    private sealed class Recorder : IPhoneNotificationManager
    {
        public readonly Dictionary<string, DateTime> Scheduled = [];

        public void Init() { }

        /// <summary>
        /// Add throws on a title that is already there, so nothing can be scheduled twice
        /// unnoticed.
        /// </summary>
        public void ScheduleNotification(string title, string text, DateTime localTime) =>
            Scheduled.Add(title, localTime);

        public void RemoveAll() => Scheduled.Clear();
    }

    private readonly Recorder _platform = new();
    private readonly PhoneNotificationsManager _manager;

    public NotificationTests()
    {
        GameData.Fill(new User { Name = "Ann", Level = 1 });
        GameModeStatistic.SaveData([]);
        ServerDateTime.UTCTime = ServerClock.Now;
        _manager = new(_platform);
        _manager.InitializeInternal();
    }

    public void Dispose()
    {
        _manager.RemoveListeners();
        OfferController.AvailableOffers.Clear();
    }

    private static void Minimise(bool minimised) => CoroutineContainer.onPause!(minimised);

    /// <summary>
    /// Allowed is 10:00 up to but not including 22:00: 21:59 stays, 22:00 goes to 10:00 on the next
    /// day (1.10:00:00 is one day and ten hours), and 03:30 goes to 10:00 of the same day.
    /// </summary>
    [Theory]
    [InlineData("21:59:00", "21:59:00")]
    [InlineData("22:00:00", "1.10:00:00")]
    [InlineData("03:30:00", "10:00:00")]
    public void ANotificationIsMovedIntoItsHours(string wanted, string scheduled)
    {
        GameModeStatistic.SaveData([.. Enum.GetValues<BattleModeType>()]);
        // Two days ahead, so the wanted time is still to come at whatever hour the test runs.
        DateTime day = Clock.Now.Date.AddDays(2);
        _manager.AddNotificationInternal(Types.GameMode, day + TimeSpan.Parse(wanted), "it");
        Minimise(true);
        Assert.Equal(day + TimeSpan.Parse(scheduled), _platform.Scheduled["Try \"it\""]);
    }

    [Fact]
    public void WhatNoLongerAppliesIsNotScheduledAgain()
    {
        string Invitation(BattleModeType mode) => $"Try \"{LoadingScene.GetLocalizedModeTitle(mode)}\"";

        OfferController.AvailableOffers.Add(new() { CancellationTime = ServerDateTime.UTCTime.AddDays(1) });
        _manager.AddNotificationInternal(Types.Test, Clock.Now.AddMinutes(1));
        Minimise(true);
        string[] first = ["Test", "Last call", Invitation(BattleModeType.Mayhem), "New quests", "New vouchers"];
        Assert.Equivalent(first, _platform.Scheduled.Keys, strict: true);
        Minimise(false);
        Assert.Empty(_platform.Scheduled);

        // Three things lapse here: the offer is gone, Mayhem has been played so another mode is
        // suggested, and Test, added once, isn't repeated.
        OfferController.AvailableOffers.Clear();
        GameModeStatistic.OnJoinedRoom(BattleModeType.Mayhem);
        GameModeStatistic.OnJoinedRoom(BattleModeType.Mayhem);
        Minimise(true);
        string[] second = [Invitation(BattleModeType.TeamClassic), "New quests", "New vouchers"];
        Assert.Equivalent(second, _platform.Scheduled.Keys, strict: true);
        // Mayhem was joined twice but is stored once.
        Assert.Equal("[5]", Preferences.Plain.GetText(GameModeStatistic.GameModeStatisticKey));
    }

    [Fact, UnsupportedOSPlatform("windows")]
    public void TheDesktopFiresWithoutAFrameAndPassesTextsAsTheyAre()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "notify-send is played by a shell script");
        string program = Path.Combine(Directory.CreateDirectory(App.DataFolder).FullName, "notify-send");
        string heard = program + ".heard";
        File.WriteAllText(program, $"#!/bin/sh\necho \"$2|$3|$4\" >> '{heard}'\n");
        File.SetUnixFileMode(program, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        var desktop = new DesktopNotificationManager(program);

        desktop.ScheduleNotification("cancelled", "", Clock.Now.AddSeconds(0.5));
        desktop.RemoveAll();
        // The recorded line begins with the second argument, the "--" that ends the options, so a
        // title that looks like an option is passed as text. The cancelled notification was due
        // earlier, so its line would come first.
        desktop.ScheduleNotification("--help", "$(id); x", Clock.Now.AddSeconds(1));
        Assert.True(SpinWait.SpinUntil(() => new FileInfo(heard) is { Exists: true, Length: > 0 }, 30_000));
        Assert.Equal("--|--help|$(id); x\n", File.ReadAllText(heard));
    }
}
