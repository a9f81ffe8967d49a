/*
 * Tests the match clock, which players in a room share through a room property, and the text it
 * writes. Start builds a timer with its label, starts it and gives it its length; the loop then
 * has to run before room properties and labels follow. Further timers in the same room stand for
 * players who come later.
 */
using Tests.Data;
using Xunit;

public sealed class MatchTimerTests : IDisposable
{
    private readonly OwnContent _content;
    private readonly OfflineRoom _room;

    public MatchTimerTests()
    {
        GameData.Fill(new() { Level = 3, TotalBattlesCount = 2 });
        _content = new();
        _room = new();
    }

    public void Dispose()
    {
        // The reverse of the order in which they were made, so the room is closed while its
        // content still exists.
        _room.Dispose();
        _content.Dispose();
    }

    private static PhotonTimer Start(int seconds)
    {
        var timer = new Node("match").Add<PhotonTimer>();
        timer.Init(new Node("time").Add<Label>());
        timer.StartTimer();
        // The additional 0.9 seconds are part of the length: of 65.9 seconds about 55.3 are left
        // after 10.6, which reads as 55 whole seconds.
        timer.Setup(TimeSpan.FromSeconds(seconds + 0.9));
        return timer;
    }

    [Fact]
    public void TheFirstStartsTheClockAndAllEndTogether()
    {
        PhotonTimer first = Start(65);
        Assert.Equal((false, true), (first.IsActive, first.CanNotStart));
        Loop.Run(10.5f);
        // The start is written to the room by the first timer. The late one must take it over
        // instead of writing its own, which is why both show the same time left.
        double began = PropManager.GetRoomProp<double>(PhotonTimer.ROOM_START_TIME);
        PhotonTimer late = Start(65);
        Loop.Run(0.1f);
        Assert.Equal(began, PropManager.GetRoomProp<double>(PhotonTimer.ROOM_START_TIME));
        Assert.Equal((first.GetTimeLeft(), first._outputLabel!.Text), (late.GetTimeLeft(), late._outputLabel!.Text));
        Assert.InRange(late.GetTimeLeft(), 54, 55);
        Assert.Equal(10, late.GetTimePassed());
        // Together with the 10.6 seconds before, this is 66.6 and so past the end at 65.9 for
        // both.
        Loop.Run(56);
        Assert.Equal(
            (false, false, true, "00:00"),
            (first.IsActive, late.IsActive, late.CanNotStart, late._outputLabel.Text)
        );
    }

    [Fact]
    public void TheRoomIsHiddenOnceTheMatchRuns()
    {
        Logic.UserData.SetPlayerProfile(new() { TotalBattlesCount = 100 }); // beginners have theirs to themselves
        PhotonTimer timer = Start(PhotonTimer.LockRoomSeconds + 60);
        Loop.Run(0.1f);
        Assert.True(
            Network.Client.Room!.IsVisible && Network.Client.Room.IsOpen != MaxPlayersInRoomController.IsVSBotsOnly
        );
        // The match still has about 59 seconds to go here, so it is the passing of LockRoomSeconds
        // that hides the room and not the end.
        Loop.Run(PhotonTimer.LockRoomSeconds + 1.5f);
        Assert.Equal(
            (false, true),
            (Network.Client.Room.IsVisible, PropManager.GetRoomProp<bool>(PhotonKeys.ROOM_IS_INVISIBLE))
        );
        timer.StopTimer();
        Assert.False(timer.IsActive);
    }

    /// <summary>
    /// 299 seconds are 4 minutes and 59 seconds. Time below zero is shown as zero, and 3661 seconds
    /// come out as 01:01 and not as 61:01.
    /// </summary>
    [Theory]
    [InlineData(299, "04:59")]
    [InlineData(-3, "00:00")]
    [InlineData(3661, "01:01")]
    public void TheTimeIsWritten(long seconds, string expected)
    {
        var timer = new Node("match").Add<OfflineTimer>();
        timer.Init(new Node("time").Add<Label>());
        timer.UpdateOutput(seconds);
        Assert.Equal(expected, timer._outputLabel!.Text);
    }
}
