/*
 * Puts friends and a raw sender on one Hub inside the process and checks the rules of rooms: who
 * may do what, who hears of it and in which order, and how abuse ends. Messages wait until a
 * friend is pumped, so the tests decide who knows what at which moment. Enter brings a friend to
 * the lobby, and Meet brings several into the room "den". Take returns what a friend has heard so
 * far and forgets it, so each check covers only the steps since the last one. LetIn and Say do the
 * same work for a Rogue, whose messages are written by hand.
 */
using Xunit;

/// <summary>Rooms in one program: the server's rules and the client's, without sockets or waiting.</summary>
public class RoomTests
{
    /// <summary>
    /// The hub's clock stands still at 1000, which clients read as second 1. Whatever the hub
    /// measures by it doesn't depend on how fast the tests run.
    /// </summary>
    private readonly Hub _hub = new(Friend.RoomProperties, Friend.PlayerProperties, () => 1000);

    /// <summary>
    /// The friend ends in the lobby with "lobby list" still in its ear, which several tests expect
    /// in their first Take.
    /// </summary>
    private Friend Enter(string name)
    {
        var friend = new Friend(name);
        friend.Client.Connect(_hub, "1");
        friend.Pump();
        return friend;
    }

    /// <summary>Everybody in one room; the first is its master.</summary>
    private Friend[] Meet(params string[] names)
    {
        // The list is built once here. Looping over the bare Select would connect new friends each
        // time.
        Friend[] friends = [.. names.Select(Enter)];
        foreach (Friend friend in friends)
        {
            // Each one is pumped before the next enters, so the numbers follow the order of the
            // names: with Ann, Ben and Cat they are 1, 2 and 3.
            if (friend == friends[0])
                friend.Client.CreateRoom(
                    "den",
                    new RoomOptions { Properties = { ["Map"] = "Dust" }, LobbyProperties = ["Map"] }
                );
            else
                friend.Client.JoinRoom("den");
            friend.Pump();
        }
        // Those who came earlier haven't yet read of the later ones; this round tells them.
        Pump(friends);
        foreach (Friend friend in friends)
            friend.Take();
        return friends;
    }

    /// <summary>
    /// One round in the given order. What a later friend causes while being pumped is read by an
    /// earlier one only in the next round.
    /// </summary>
    private static void Pump(params Friend[] friends)
    {
        foreach (Friend friend in friends)
            friend.Pump();
    }

    [Fact]
    public void AnAnswerThatComesAfterTheGoodbyeIsNotHeard()
    {
        var ann = new Friend("Ann");
        // The test makes the link itself, so that it can still deliver something through it after
        // the disconnect.
        var link = new LocalLink(_hub);
        ann.Client.Connect(link, "1");
        ann.Pump();
        ann.Client.Disconnect();

        // The end of a room list is what would otherwise bring a client into the lobby, so a late
        // one must not revive the connection.
        var list = new MessageWriter();
        list.Start(Message.RoomList).Write((byte)RoomListPiece.End);
        ann.Client.Arrived(link, list.Written);
        ann.Pump();
        Assert.Equal(RoomState.Disconnected, ann.Client.State);
    }

    [Fact]
    public void TheWayIntoARoomAndOutOfIt()
    {
        Friend ann = Enter("Ann"),
            ben = Enter("Ben"),
            foreigner = new("Eve");
        // The version differs from that of the others, and the foreigner must not see their rooms,
        // even visible ones.
        foreigner.Client.Connect(_hub, "2");
        foreigner.Pump();
        Assert.Equal("lobby list", ann.Take());

        ann.Client.CreateRoom(
            "den",
            new RoomOptions
            {
                IsVisible = false,
                IsOpen = false,
                MaxPlayers = 2,
                Properties = { ["Map"] = "Dust", ["Mode"] = (short)6 },
                LobbyProperties = ["Map"],
            }
        );
        Pump(ann, ben);
        Assert.Equal("left-lobby joined", ann.Take());
        Assert.True(ann.Client.IsMaster && ann.Client.LocalPlayer.ActorNumber == 1);
        Assert.Empty(ben.Client.RoomList);
        // An invisible room can still be asked for by name. It answers that it is closed, while
        // "barn", which nobody made, is gone. After both failures Ben remains in the lobby.
        ben.Client.JoinRoom("den");
        ben.Pump();
        ben.Client.JoinRoom("barn");
        ben.Pump();
        Assert.Equal($"lobby list join-failed:{RoomError.Closed} join-failed:{RoomError.Gone}", ben.Take());

        ann.Client.SetRoomVisible(true);
        ann.Client.SetRoomOpen(true);
        Pump(ben, foreigner);
        RoomInfo entry = Assert.Single(ben.Client.RoomList);
        // Only Map is among the LobbyProperties, so the entry has one property and Mode stays
        // inside the room.
        Assert.Equal(
            ("den", 1, 2, "Dust", 1),
            (entry.Name, entry.PlayerCount, entry.MaxPlayers, entry.Properties["Map"], entry.Properties.Count)
        );
        Assert.Empty(foreigner.Client.RoomList);

        // Set before joining, the property has to travel along with the player.
        ben.Client.SetProperties(ben.Client.LocalPlayer, new() { ["Team"] = 2 });
        ben.Client.JoinRoom("den");
        Pump(ben, ann);
        Assert.Equal("joined:Ben", ann.Take());
        Assert.Equal(2, ann.Client.Others[0].Properties["Team"]);
        // The value must still be a short; an int 6 would not be equal to it.
        Assert.Equal((short)6, ben.Client.Room!.Properties["Mode"]);
        // Ann and Ben fill the two places, so the third is turned away.
        Friend cat = Enter("Cat");
        cat.Client.JoinRoom("den");
        cat.Pump();
        Assert.Equal($"lobby list join-failed:{RoomError.Full}", cat.Take());

        ben.Take();
        ann.Client.LeaveRoom();
        Pump(ann, ben);
        Assert.Equal("lobby list", ann.Take());
        // The departure comes first and then the new master, so a listener never hears of a
        // successor while the old one seems present.
        Assert.Equal("left:Ann(master) master:Ben", ben.Take());
    }

    [Fact]
    public void ObjectsAndCallsReachWhomTheyShould()
    {
        Friend[] all = Meet("Ann", "Ben", "Cat");
        var ann = all[0];
        var ben = all[1];
        var cat = all[2];
        // Objects of a player are numbered by owner, 2 times 1000 plus 1 for Ben's first, while
        // those of the room start at 1.
        View body = ben.Client.Instantiate("Player", Vector3.One, Quaternion.Identity, 5, null, "x");
        View? pool = ann.Client.InstantiateRoomObject("Pool", Vector3.Zero, Quaternion.Identity);
        // Only the master can create objects for the room; others get null, and nothing is sent.
        Assert.Null(ben.Client.InstantiateRoomObject("Pool", Vector3.Zero, Quaternion.Identity));
        // The creator has the object at once, without waiting for the hub.
        Assert.Equal("+Player2001(mine)", ben.Take());
        Pump(all);
        // Others get the objects in the order in which the hub received them, Ben's before Ann's.
        // The makers don't hear of their own a second time.
        Assert.Equal(
            ("+Pool1(mine) +Player2001", "+Pool1", "+Player2001 +Pool1"),
            (ann.Take(), ben.Take(), cat.Take())
        );
        View copy = cat.Client.FindView(2001)!;
        Assert.Equal([5, null, "x"], copy.Data);
        Assert.Equal((Vector3.One, "Ben", false), (copy.Position, copy.Owner!.Name, copy.IsMine));

        // All includes the caller, who runs the call at once; Others leaves the caller out.
        body.Call("Hello", To.All, 1, "a");
        body.Call("Psst", To.Others);
        // Ben's Others are Ann and Cat, so this goes to Cat alone. The player passed as argument
        // arrives as a player again, not as a number.
        body.Call("You", ben.Client.Others[1], ben.Client.LocalPlayer);
        // Anyone may call on somebody else's object. Owner means Ben here, and for the pool in the
        // next line it means the master, Ann.
        copy.Call("GetDamage", To.Owner, 2.5f);
        cat.Client.FindView(1)!.Call("Spawn", To.Owner);
        pool!.Call("Self", To.Owner);
        cat.Client.RaiseEvent(1, new object[] { 7, (byte)2 });
        // Nobody has been pumped yet, so these are only the calls that run at the caller's own
        // place.
        Assert.Equal(("Hello(1,a)2001:Ben", "Self()1:Ann"), (ben.Take(), ann.Take()));
        Pump(all);
        Assert.Equal("Hello(1,a)2001:Ben Psst()2001:Ben Spawn()1:Cat event1:7,2:Cat", ann.Take());
        Assert.Equal("GetDamage(2.5)2001:Cat event1:7,2:Cat", ben.Take());
        Assert.Equal("Hello(1,a)2001:Ben Psst()2001:Ben You(2 \"Ben\")2001:Ben", cat.Take());

        cat.Client.Destroy(copy); // not hers
        cat.Client.FindView(1)!.Call("Spawn", To.Owner); // is under way when the pool goes, which is no fault
        ann.Client.Destroy(pool);
        Pump(all);
        Assert.Equal(("-Pool1", "-Pool1", "-Pool1"), (ann.Take(), ben.Take(), cat.Take()));
        // Unknown templates and arguments of types that can't be sent are refused at the caller,
        // before anything goes out.
        Assert.Throws<ArgumentException>(() => ann.Client.Instantiate("nothing", default, default));
        Assert.Throws<ArgumentException>(() => body.Call("Odd", To.Others, new object()));
        // Neither the refused destruction nor the call to a vanished object leaves a line in
        // anybody's log.
        Assert.All(all, friend => Assert.Empty(friend.Log));
    }

    [Fact]
    public void TheRoomOutlivesItsMaster()
    {
        Friend[] all = Meet("Ann", "Ben", "Cat");
        var ann = all[0];
        var ben = all[1];
        var cat = all[2];
        ann.Client.InstantiateRoomObject("Bot", default, Quaternion.Identity);
        ann.Client.Instantiate("Player", default, Quaternion.Identity);
        Pump(all);
        Assert.All(all, friend => friend.Take());

        // Until she is pumped, Ann still takes herself for the master, so her next call succeeds
        // on her side only.
        ann.Client.SetMaster(ann.Client.Others[0]);
        View? tooLate = ann.Client.InstantiateRoomObject("Bot", default, Quaternion.Identity); // she can't know it yet
        Assert.Equal(2, tooLate!.Id);
        // Ben has to read that he is master, or else his own call would return null.
        ben.Pump();
        ben.Client.InstantiateRoomObject("Pool", default, Quaternion.Identity);
        Pump(all);
        Pump(all);
        // Both masters gave out number 2. The hub takes Ben's object, and Ann's client removes her
        // Bot2 before it builds Pool2 under the same number.
        Assert.Equal("+Bot2(mine) master:Ben -Bot2 +Pool2", ann.Take());
        Assert.Equal("master:Ben +Pool2(mine)", ben.Take());

        // Both go without a pump in between, so mastery passes twice before Cat reads anything.
        // Ann's own object leaves with her, and those of the room stay.
        ben.Client.Disconnect();
        ann.Client.Disconnect();
        Pump(all);
        Assert.Equal(
            "master:Ben +Pool2 left:Ben(master) master:Ann left:Ann(master) -Player1001 master:Cat",
            cat.Take()
        );
        // Ann never read of Ben's departure. Her client clears away its objects before it reports
        // the disconnect.
        Assert.Equal("-Bot1 -Player1001 -Pool2 disconnected", ann.Take());
        Assert.All(cat.Client.Views, view => Assert.True(view.IsMine));
        Friend dan = Enter("Dan");
        dan.Client.JoinRoom("den");
        dan.Pump();
        // A latecomer is given the objects that are left, including those whose makers are gone.
        Assert.Equal("lobby list left-lobby joined +Bot1 +Pool2", dan.Take());
    }

    [Fact]
    public void WhoWritesReadsItAtOnceAndAllEndEqual()
    {
        Friend[] all = Meet("Ann", "Ben");
        var ann = all[0];
        var ben = all[1];
        // The hub receives these five writes in the order of these lines, and that order decides
        // the outcome: Ben's Map comes last and wins.
        ann.Client.SetRoomProperties(new() { ["Mode"] = (short)5, ["Map"] = "A" });
        ben.Client.SetRoomProperties(new() { ["Map"] = "B" });
        ann.Client.AddToRoomProperty("KillCount", 1);
        ann.Client.AddToRoomProperty("KillCount", 1);
        ben.Client.AddToRoomProperty("KillCount", 1);
        // Each sees its own writes before any message is read. Ann has added 2 and Ben 1, and
        // neither knows of the other's yet.
        Assert.Equal(
            ("A", 2, "B", 1),
            (
                ann.Client.Room!.Properties["Map"],
                ann.Client.Room.Properties["KillCount"],
                ben.Client.Room!.Properties["Map"],
                ben.Client.Room.Properties["KillCount"]
            )
        );
        // Values change at once, but the change is reported only when the hub's answer is read.
        Assert.Equal("", ann.Take());
        Pump(all);
        // The hub adds up as the writes come in: 1 and 2 for Ann, then 3 with Ben's.
        Assert.Equal("room:Mode=5,Map=A room:KillCount=1 room:KillCount=2 room:Map=B room:KillCount=3", ann.Take());
        Assert.All(
            all,
            friend =>
                Assert.Equal(
                    ("B", 3),
                    (friend.Client.Room!.Properties["Map"], friend.Client.Room.Properties["KillCount"])
                )
        );

        ben.Take();
        ann.Client.SetProperties(ann.Client.Others[0], new() { ["Team"] = 2, ["Kills"] = 1 });
        // Team held a number before, so a text is refused. Ann alone hears of "red", her copy goes
        // on holding 2, and her log names the property.
        ann.Client.SetProperties(ann.Client.Others[0], new() { ["Team"] = "red" });
        Pump(all);
        Assert.Equal(("Ben:Team=2,Kills=1 Ben:Team=red", "Ben:Team=2,Kills=1"), (ann.Take(), ben.Take()));
        Assert.Equal(2, ann.Client.Others[0].Properties["Team"]);
        Assert.Contains("\"Team\"", Assert.Single(ann.Log, line => line.Contains("refuse")));
    }

    [Fact]
    public void APausedClientMissesNothing()
    {
        Friend[] all = Meet("Ann", "Ben");
        var ann = all[0];
        var ben = all[1];
        ben.Client.Dispatch = false;
        View bot = ann.Client.InstantiateRoomObject("Bot", default, Quaternion.Identity)!;
        bot.Call("Wave", To.Others);
        ann.Client.LeaveRoom();
        // His own actions still work during the pause and are heard at once; only what comes from
        // others waits.
        ben.Client.Instantiate("Player", default, Quaternion.Identity);
        Pump(all);
        Assert.Equal("+Player2001(mine)", ben.Take());
        // Ann has left and he is the successor, but while paused he knows neither, so nothing
        // changes halfway. His clock still gives a time.
        Assert.Equal((false, 2, true), (ben.Client.IsMaster, ben.Client.Players.Count, ben.Client.Time > 0));
        ben.Client.Dispatch = true;
        // Switching back on delivers nothing by itself; the next pump does, in the order of
        // sending.
        Assert.Equal("", ben.Take());
        ben.Pump();
        Assert.Equal("+Bot1 Wave()1:Ann left:Ann(master) master:Ben", ben.Take());

        // Leaving must work during a pause too: his objects are removed, and he gets back to the
        // lobby and its list.
        ben.Client.Dispatch = false;
        ben.Client.LeaveRoom();
        ben.Pump();
        Assert.Equal("-Player2001 -Bot1 lobby list", ben.Take());
    }

    [Fact]
    public void OfflineIsARoomOfOne()
    {
        var ann = new Friend("Ann");
        ann.Client.Connect(_hub, "1");
        ann.Pump();
        ann.Take();
        // The clock below captures this variable, so the test moves time by assigning to it.
        double clock = 0;
        ann.Client.OfflineClock = () => clock;
        ann.Client.OfflineMode = true;
        // Offline time goes on from the server's last time, second 1, and adds what the offline
        // clock has gained: 60 later it is 61.
        Assert.True(ann.Client.Connected && ann.Client.IsMaster && ann.Client.Time == 1);
        ann.Client.CreateRoom("", new RoomOptions { Properties = { ["Mode"] = (short)10 }, MaxPlayers = 1 });
        // Offline nobody has to be waited for, so the room is joined within the call, without a
        // pump.
        Assert.Equal(("joined", 1), (ann.Take(), ann.Client.LocalPlayer.ActorNumber));
        clock = 60;
        Assert.Equal(61, ann.Client.Time);

        View bot = ann.Client.InstantiateRoomObject("Bot", default, Quaternion.Identity)!;
        var numbers = new int[] { 1, 2 };
        bot.Call("Move", To.All, 1);
        // There are no others, so this call reaches nobody and is missing from the result below.
        bot.Call("Hide", To.Others, numbers);
        bot.Call("Stop", To.Owner);
        ann.Client.AddToRoomProperty("KillCount", 1);
        Assert.Equal("+Bot1(mine) Move(1)1:Ann Stop()1:Ann", ann.Take());
        ann.Pump();
        ann.Pump();
        // The end of the old connection and the property change are both reported on a pump, even
        // offline, and the second pump doesn't repeat them.
        Assert.Equal("disconnected room:KillCount=1", ann.Take());
        ann.Client.Disconnect();
        Assert.Equal(("-Bot1", false, false), (ann.Take(), ann.Client.Connected, ann.Client.InRoom));
    }

    [Fact]
    public void StatesGoToTheOthersAndTheNewestWins()
    {
        Friend[] all = Meet("Ann", "Ben");
        var ann = all[0];
        var ben = all[1];
        for (int i = 0; i < 99; i++)
            ann.Client.Instantiate("Player", default, Quaternion.Identity); // more than one message holds
        ben.Client.Instantiate("Player", default, Quaternion.Identity);
        // The new position is set after the objects exist, so it can reach Ben only through the
        // states that follow.
        ann.Moves = new Vector3(1, 2, 3);
        for (int i = 0; i < 4; i++)
        {
            Pump(all);
            // Real time has to pass between the rounds here.
            Thread.Sleep(40);
        }
        // All 99 must have the last position, so none may be dropped when the states are split
        // over several messages.
        Assert.Equal(99, ben.Seen.Values.Count(seen => seen == ann.Moves));
        // Ann gets states for Ben's object only, not for her own.
        Assert.Equal(2001, Assert.Single(ann.Seen).Key);
    }

    /// <summary>
    /// The room "den" has to exist already, so tests call Meet first. After Ann alone, the rogue
    /// becomes player 2, and the numbers 2001 and 2 in the messages below count on that.
    /// </summary>
    private Rogue LetIn()
    {
        var rogue = new Rogue();
        _hub.Enter(rogue, "1", "");
        Say(
            rogue,
            Message.Join,
            message =>
            {
                message.Write("Eve");
                message.Write((byte)0);
                message.Write("den");
            }
        );
        return rogue;
    }

    /// <summary>
    /// Writes the kind first and then whatever the caller adds, and hands the bytes straight to the
    /// hub, past the checks that a RoomClient makes before sending.
    /// </summary>
    private void Say(Rogue rogue, Message kind, Action<MessageWriter> write)
    {
        MessageWriter message = new MessageWriter().Start(kind);
        write(message);
        _hub.Receive(rogue, message.Written.ToArray(), 0, message.Length);
    }

    /// <summary>
    /// Each entry names a kind of message, which the test parses back into the enum, and writes a
    /// body that the hub must answer by putting the sender out.
    /// </summary>
    public static TheoryData<string, Action<MessageWriter>> BadMessages =>
        new()
        {
            { "Call", message => message.Write(1) }, // ends too early
            {
                "Event",
                message =>
                {
                    message.Write((byte)1);
                    message.Write((byte)99);
                }
            }, // no such type
            {
                "Event",
                message =>
                {
                    // The length is harmless, but each of the 99 arrays holds the next, so a
                    // reader without a limit on depth would call itself once for each.
                    message.Write((byte)1);
                    for (int i = 0; i < 99; i++)
                    {
                        message.Write((byte)13);
                        message.Write((ushort)1);
                    }
                }
            }, // a well of arrays
            {
                "Event",
                message =>
                {
                    message.Write((byte)1);
                    message.Write((byte)12);
                    message.Write(ushort.MaxValue);
                }
            }, // more than there is
            {
                "Event",
                message =>
                {
                    message.Write((byte)1);
                    message.Write((byte)9);
                    message.Write((ushort)60000);
                    message.Write(new byte[60000]);
                }
            }, // endless text
            { "Event", message => message.Write(new byte[Limits.MessageBytes]) },
            {
                "Properties",
                message =>
                {
                    // This starts like the property message in RightsAreCheckedAndFloodsEnd, but
                    // nothing follows the 255.
                    message.Write((ushort)0);
                    message.Write((byte)255);
                }
            },
            {
                "Instantiate",
                message =>
                {
                    message.Write(1001);
                    message.Write("Player");
                    message.Write(Vector3.Zero);
                    message.Write(Quaternion.Identity);
                    message.Write((byte)0);
                }
            }, // Ann's number
            {
                "Instantiate",
                message =>
                {
                    // The number is one the sender may use, so the position, which is not a
                    // number, is what is wrong.
                    message.Write(2001);
                    message.Write("Player");
                    message.Write(new Vector3(float.NaN));
                    message.Write(Quaternion.Identity);
                    message.Write((byte)0);
                }
            },
            {
                "State",
                message =>
                {
                    // 900 bytes are announced and none follow. A proper state, as in
                    // RightsAreCheckedAndFloodsEnd, announces 12 and then holds the 12 bytes of a
                    // Vector3.
                    message.Write((ushort)1);
                    message.Write(0.0);
                    message.Write(2001);
                    message.Write((ushort)900);
                }
            },
            {
                "State",
                message =>
                {
                    message.Write((ushort)1);
                    message.Write(0.0);
                    message.Write(new byte[2000]);
                }
            },
            { "Joined", _ => { } },
            { "Create", message => message.Write("x") },
        };

    [Theory, MemberData(nameof(BadMessages))]
    public void WhoTalksNonsenseIsPutOut(string kind, Action<MessageWriter> write)
    {
        Friend[] all = Meet("Ann");
        Rogue rogue = LetIn();
        Say(rogue, Enum.Parse<Message>(kind), write);
        // A reason must have been given; which one is left open, as the cases differ.
        Assert.NotEqual("", rogue.Expelled);
        Pump(all);
        // Rogue.Expel only notes the reason, so it is the hub itself that has taken Eve out of the
        // room and told Ann. The bad message never reached her.
        Assert.Equal("joined:Eve left:Eve", all[0].Take());
        Assert.Empty(all[0].Log);
    }

    [Fact]
    public void RightsAreCheckedAndFloodsEnd()
    {
        Friend[] all = Meet("Ann");
        Friend ann = all[0];
        View bot = ann.Client.InstantiateRoomObject("Bot", default, Quaternion.Identity)!;
        // The room starts open, so the closed room at the end must come from the rogue's message.
        ann.Client.SetRoomOpen(true);
        Rogue rogue = LetIn();
        ann.Pump();
        ann.Take();
        // From here on the messages are well formed but ask for things the rogue has no right to:
        // to destroy Ann's bot and then to make himself master.
        Say(rogue, Message.Destroy, message => message.Write(bot.Id));
        Say(rogue, Message.Master, message => message.Write((ushort)2));
        Say(
            rogue,
            Message.Properties,
            message =>
            {
                message.Write((ushort)0);
                message.Write((byte)1);
                // Friend.RoomProperties has to know a property for it to be set, and Ann's room
                // must not end up with this one.
                message.Write("Virus");
                message.Write((byte)1);
            }
        );
        Say(
            rogue,
            Message.State,
            message =>
            {
                message.Write((ushort)1);
                message.Write(0.0);
                // The bot is Ann's, so nobody may receive this position; Ann's empty Seen below
                // shows it.
                message.Write(bot.Id);
                message.Write((ushort)12);
                message.Write(Vector3.One);
            }
        );
        Say(
            rogue,
            Message.Instantiate,
            message =>
            {
                // A number without a player's thousands belongs to the room, and only the master
                // may use it.
                message.Write(2);
                message.Write("Bot");
                message.Write(Vector3.Zero);
                message.Write(Quaternion.Identity);
                message.Write((byte)0);
            }
        );
        // Closing and hiding the room is open to a player who isn't master, and this message takes
        // effect.
        Say(
            rogue,
            Message.Flags,
            message =>
            {
                message.Write(false);
                message.Write(false);
            }
        );
        // Opening and showing it again is not, so the room stays closed and hidden at the end.
        Say(
            rogue,
            Message.Flags,
            message =>
            {
                message.Write(true);
                message.Write(true);
            }
        );
        ann.Pump();
        // Asking for too much is ignored, not punished. An honest client can do so too, when it
        // has lost mastery and hasn't read of it yet.
        Assert.Equal(("", "", true, 0), (rogue.Expelled, ann.Take(), ann.Client.IsMaster, ann.Seen.Count));
        Assert.False(
            ann.Client.Room!.IsOpen || ann.Client.Room.IsVisible || ann.Client.Room.Properties.ContainsKey("Virus")
        );

        int sent = 0;
        // The limit of 10,000 only ends the loop if the hub never acts; the check of the reason
        // then fails.
        while (rogue.Expelled == "" && sent++ < 10_000)
            Say(rogue, Message.Name, message => message.Write("Eve"));
        Assert.Equal("too many messages", rogue.Expelled);
    }

    /// <summary>Nine such senders had been too much for the line of the tenth, and he was put out.</summary>
    [Fact]
    public void AHundredKilobytesAtOnceAreAFlood()
    {
        Meet("Ann");
        Rogue rogue = LetIn();
        int kilobytes = 0;
        // Four names of 250 letters make about a kilobyte a round. If nobody steps in, the counter
        // ends at 1001, far outside the range below.
        while (rogue.Expelled == "" && kilobytes++ < 1000)
            for (int i = 0; i < 4; i++)
                Say(rogue, Message.Name, message => message.Write(new string('x', 250)));
        Assert.InRange(kilobytes, 50, 150);
    }

    /// <summary>Else he could freeze a game for as long as he likes, by leaving and coming again.</summary>
    [Fact]
    public void ANewcomerHasLittleBuiltAtOnce()
    {
        Friend ann = Meet("Ann")[0];
        Friend eve = Enter("Eve");
        eve.Client.JoinRoom("den");
        eve.Pump();
        // All 200 come at the same moment of the hub's clock, so no allowance can grow back in
        // between.
        for (int i = 0; i < 200; i++)
            eve.Client.Instantiate("Player", default, Quaternion.Identity);
        ann.Pump();
        // Ann may be made to build a few dozen at most, but enough for an honest newcomer's first
        // objects.
        Assert.InRange(ann.Heard.Count(heard => heard.StartsWith("+Player")), 10, 40);
    }

    [Fact]
    public void JoiningInALoopDoesNotPutOutWhoGreetsNewcomers()
    {
        Friend ann = Meet("Ann")[0];
        View bots = ann.Client.InstantiateRoomObject("Bots", default, Quaternion.Identity)!;
        // Ann sends 200 times 30, or 6000 calls, while the hub's clock stands still. Greeting
        // newcomers must therefore not use up her allowance as other calls would.
        for (int i = 0; i < 200; i++)
        {
            Friend eve = Enter("Eve"); // each time with a fresh allowance
            eve.Client.JoinRoom("den");
            ann.Pump();
            // The previous Eve's departure is read in the same pump, before the new arrival, so
            // there is one newcomer per round.
            foreach (RoomPlayer newcomer in ann.Client.Others)
                for (int greeting = 0; greeting < 30; greeting++)
                    bots.Call("Score", newcomer);
            eve.Client.Disconnect();
        }
        Assert.True(ann.Client.InRoom);
    }

    [Fact]
    public void AMasterDoesNotKeepTheOthersBuildingWithoutEnd()
    {
        Friend[] all = Meet("Eve", "Ben");
        RoomClient master = all[0].Client;
        // Each bot goes as soon as it is made, so no more than one exists at a time. A limit on
        // standing objects would not notice; the hub has to count what is built.
        for (int i = 0; i < 900; i++)
            master.Destroy(master.InstantiateRoomObject("Bot", default, Quaternion.Identity)!);
        Pump(all);
        // Ben is spared most of the 900, but a master keeps far more room than the newcomer above.
        Assert.InRange(all[1].Heard.Count(heard => heard.StartsWith("+Bot")), 100, 200);
    }

    /// <summary>Whatever comes, the server neither fails nor forgets the others.</summary>
    [Fact]
    public void NoNoiseBringsTheServerDown()
    {
        Friend[] all = Meet("Ann");
        var random = new Random(7);
        Rogue rogue = LetIn();
        for (int i = 0; i < 20_000; i++)
        {
            // An expelled rogue is replaced, so the noise keeps coming from somebody the hub still
            // listens to.
            if (rogue.Expelled != "")
                rogue = LetIn();
            var noise = new byte[random.Next(1, 80)];
            random.NextBytes(noise);
            // The first byte is the kind of message, and a small one is more likely to be a kind
            // that exists.
            noise[0] = (byte)random.Next(24);
            // From the fourth byte on, about two in three become 0 to 3. Wholly random bytes would
            // mostly announce huge lengths and be refused at once; small ones get deeper into the
            // reading.
            for (int place = 3; place < noise.Length; place++)
                if (random.Next(3) > 0)
                    noise[place] = (byte)random.Next(4);
            _hub.Receive(rogue, noise, 0, noise.Length);
        }
        // The last rogue may still be in the room or may just have been expelled; Leave has to
        // cope with both.
        _hub.Leave(rogue);
        Pump(all);
        Assert.Equal((true, 1), (all[0].Client.InRoom, all[0].Client.Players.Count));
    }
}

/// <summary>A misbehaving client that sends raw messages to the hub.</summary>
sealed class Rogue : Guest
{
    /// <summary>
    /// Empty as long as the hub hasn't put him out, which the loops above use as their condition.
    /// </summary>
    public string Expelled = "";

    /// <summary>
    /// He ignores what the hub sends, so tests learn of its effects only through the other friends.
    /// </summary>
    internal override void Send(ReadOnlySpan<byte> message, bool reliable) { }

    internal override void Expel(string why) => Expelled = why;
}
