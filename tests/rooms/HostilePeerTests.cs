/*
 * Joins a second client, ben, to a shared yard, lets him send calls, objects, properties and
 * states that break the rules, and checks what the player's side makes of them. A test acts
 * through _ben or his Client, pumps or runs the loop, and then reads the player's scene or
 * Network.Client. Where a refusal must not rest on ben's rank, SetMaster makes him master first.
 * The constructor creates the bonus controller before ben joins, and Dispose lets him leave before
 * the yard goes.
 */
using Xunit;

/// <summary>A member of a room can cheat in it, but ends nobody's program, connection or reward.</summary>
public sealed class HostilePeerTests : IDisposable
{
    private readonly Yard _yard = new(shared: true);
    private readonly Neighbour _ben;

    public HostilePeerTests()
    {
        Network.InstantiateRoomObject("SceneBonusController", default, Quaternion.Identity);
        _ben = new(_yard.Hub!);
        Loop.Run(2.2f);
    }

    public void Dispose()
    {
        _ben.Leave();
        _yard.Dispose();
    }

    /// <summary>
    /// The body that stands for ben on the player's side, looked up anew at each use.
    /// </summary>
    private PlayerController Copy => Players.GetPlayer(_ben.Number)!.PlayerController!;
    private int MyView => _yard.Me.NetworkView.ViewId;

    private DamageInfo HitOnPause(float damage) =>
        new(damage, DamageType.Common, default, GetterType.Common, _ben.Number, 1, 0) { onPause = true };

    /// <summary>
    /// Each case spoils one value only. With x = 2 the place is usable but the rotation is all
    /// zeros, which is none; with w = 1 the rotation is valid but the place is absurdly far away.
    /// </summary>
    [Theory]
    [InlineData(2, 0)]
    [InlineData(3e38f, 1)]
    public void NobodyStandsOutsideTheWorldOrWithoutARotation(float x, float w)
    {
        Vector3 stood = Copy.Node.Position;
        // A flag, a place, a rotation and a flag, in the order in which the reader takes them; a
        // change to the format of a player's state has to be made here too.
        _ben.State = state =>
        {
            state.Write(true);
            state.Write(new Vector3(x, 0, 4));
            state.Write(new Quaternion(0, 0, 0, w));
            state.Write(false);
        };
        _ben.Call(_ben.Body.Id, "ConfirmAppActivity");
        _ben.SendState();
        Loop.Run(0.5f);
        Assert.Equal((stood, Quaternion.Identity), (Copy.Node.Position, Copy.Node.Rotation));

        // The same values in the creation of a grenade end with ben out of the room, while the
        // player stays in it.
        _ben.Client.Instantiate(PrefabLoader.EXPLOSIVE_PROJECTILE + "Grenade_Frag", new(x, 0, 0), new(0, 0, 0, w));
        _ben.Pump();
        Assert.Equal((false, true), (_ben.Client.InRoom, Network.Client.InRoom));
    }

    [Fact]
    public void AMemberHasOneBodyAndNoBots()
    {
        // The yard already holds bodies of its own, so the count is compared with this one and not
        // with a fixed number.
        int bodies = Node.FindAll<PlayerController>().Count;
        // The data is taken from a bot that exists, so the refusal can not be put down to bad
        // data.
        _ben.Client.Instantiate("Bot", default, Quaternion.Identity, _yard.Bot.NetworkView.InstantiationData);
        for (int i = 0; i < 3; i++)
            _ben.Client.Instantiate("Player", default, Quaternion.Identity);
        _ben.Pump();
        Assert.Equal(bodies, Node.FindAll<PlayerController>().Count);
    }

    /// <summary>A master's bots are made only from what the catalogs know.</summary>
    [Fact]
    public void ABotWithoutSoundDataIsNotMade()
    {
        BotData sound = _yard.Bot.Data!;
        PlayerWeaponData armed = sound.WeaponData;
        // As master ben may make room objects, so what follows is judged by its data and not by
        // who sends it.
        Network.Client.SetMaster(Network.Client.FindPlayer(_ben.Number)!);
        _ben.Pump();
        int bodies = Node.FindAll<PlayerController>().Count;
        // The rows go from no data at all, through a missing, null or mistyped second entry, to
        // complete data in which a single 999 is unknown: first in the bot's own data, then in
        // that of its weapon.
        foreach (
            object?[] data in (object?[][])
                [
                    [],
                    [_ben.Number],
                    [_ben.Number, null],
                    [_ben.Number, "bot"],
                    [_ben.Number, new BotData(sound.Rule, 999, armed, "Ann", 1)],
                    [
                        _ben.Number,
                        new BotData(sound.Rule, 1, new(new(999), new(18), 0, null, 2, Slot.Primary), "Ann", 1),
                    ],
                ]
        )
        {
            _ben.Client.InstantiateRoomObject("Bot", default, Quaternion.Identity, data);
            _ben.Pump();
            // Half a second of frames brings out errors that a badly made bot would raise only
            // later.
            Loop.Run(0.5f);
        }
        Assert.Equal((0, bodies), (_yard.Errors, Node.FindAll<PlayerController>().Count));
    }

    private static int Clouds => Node.Roots.Count(root => root.Child("Cloud") is not null);

    /// <summary>One canister had made 900 clouds, and one grenade had exploded until the game stood still.</summary>
    [Fact]
    public void AThingExplodesOnce()
    {
        string path = PrefabLoader.EXPLOSIVE_PROJECTILE;
        View canister = _ben.Client.Instantiate(path + "Grenade_Smoke", new(0, 0, 4), Quaternion.Identity);
        // Two different calls can set off the canister, and each is sent a hundred times; the 200
        // together may make one cloud.
        for (int i = 0; i < 100; i++)
        {
            canister.Call("CloudStands", To.Others, Vector3.Zero, Network.Client.Time);
            canister.Call("ExecuteAllPhotonActions", To.Others, Vector3.Zero);
        }
        _ben.Pump();
        Assert.Equal(1, Clouds);
    }

    [Fact]
    public void AThrowerMakesNoMoreCloudsThanHeMayHaveCanisters()
    {
        string path = PrefabLoader.EXPLOSIVE_PROJECTILE + "Grenade_Smoke";
        for (int i = 0; i < 100; i++)
        {
            // Each round uses a new canister and destroys it afterwards, so a limit kept on the
            // canister itself would not help: it has to be kept for the thrower.
            View canister = _ben.Client.Instantiate(path, new(0, 0, 4), Quaternion.Identity);
            canister.Call("ExecuteAllPhotonActions", To.Others, Vector3.Zero);
            _ben.Client.Destroy(canister);
        }
        _ben.Pump();
        // At least one cloud must stand, or the test would also pass if his throws were refused
        // altogether.
        Assert.InRange(Clouds, 1, 4);
    }

    /// <summary>The game answers the first itself, and passes the second on to the body's owner.</summary>
    [Theory]
    [InlineData("CheckAppActivity")]
    [InlineData("Heal")]
    public void QuestionsSpendNothingOfTheAllowanceOfWhoAnswers(string call)
    {
        // The activity question goes to the player's body as ben's client sees it, the heal to
        // ben's own body.
        View asked = call == "Heal" ? _ben.Body : _ben.Client.FindView(MyView)!;
        object[] arguments = call == "Heal" ? [new HealInfo(1, 0, 0, 0, false)] : [];
        _ben.Heard.Clear();
        for (int i = 0; i < 2000; i++)
            asked.Call(call, To.Others, arguments);
        _ben.Pump();
        // 2000 questions must bring some answer, but no more than 1000 entries, so the answering
        // side has to leave many unanswered.
        Assert.InRange(_ben.Heard.Count, 1, 1000);
    }

    [Fact]
    public void AMemberWritesOnlyWhatIsHis()
    {
        RoomPlayer me = Network.Client.LocalPlayer;
        // The player sets these values himself, so that there is something for ben to overwrite.
        PropManager.SetPlayerProps(me, new() { [PhotonKeys.PLAYER_SCORE] = 300, [PhotonKeys.PLAYER_TEAM] = 1 });
        PropManager.SetRoomProp(PhotonTimer.ROOM_START_TIME, 5.0);
        _ben.Pump();
        // Both property tables are turned into one text, so a change to any key shows in the
        // comparison.
        string before = Shared();

        RoomClient ben = _ben.Client;
        ben.SetRoomProperties(new() { [PhotonKeys.ROOM_ID] = 7L });
        ben.SetRoomProperties(new() { [PhotonKeys.ROOM_MODE] = (short)BattleModeType.Insanity });
        ben.SetRoomProperties(new() { [PhotonTimer.ROOM_START_TIME] = 1e9 });
        // On ben's client the first of the others is the player.
        ben.SetProperties(ben.Others[0], new() { [PhotonKeys.PLAYER_SCORE] = 0 });
        // Two keys go in one call, and neither may get through in the company of the other.
        ben.SetProperties(ben.Others[0], new() { [PhotonKeys.PLAYER_DEATHS] = 9, [PhotonKeys.PLAYER_TEAM] = 2 });
        _ben.Pump();
        Assert.Equal(before, Shared());

        // not even the master moves a clock that runs or a player who has a team
        Network.Client.SetMaster(Network.Client.Others[0]);
        _ben.Pump();
        ben.SetRoomProperties(new() { [PhotonTimer.ROOM_START_TIME] = 1e9 });
        ben.SetProperties(ben.Others[0], new() { [PhotonKeys.PLAYER_TEAM] = 2 });
        _ben.Pump();
        Assert.Equal(before, Shared());

        string Shared() => Json.Write(new { me.Properties, Room = Network.Client.Room!.Properties });
    }

    /// <summary>Whoever joins next could take it once more.</summary>
    [Fact]
    public void ATakenTagThatTheMasterKeepsGoesWithHim()
    {
        new Node("Listener").Add<PhotonListener>();
        void Drop() => _ben.Client.InstantiateRoomObject("HeadHuntToken", new(0, 0, 9), Quaternion.Identity, 1);
        // Ben is not yet the master, so this tag must not appear.
        Drop();
        _ben.Pump();
        Assert.Empty(Node.FindAll<Token>());
        Network.Client.SetMaster(Network.Client.Others[0]);
        _ben.Pump();
        // Two tags, so that one can be taken and the other shows that an untaken one outlives the
        // master.
        Drop();
        Drop();
        _ben.Pump();
        List<Token> tags = Node.FindAll<Token>();
        tags[0].NetworkView.Call(nameof(Token.Destroy), To.All);
        _ben.Pump();
        // Ben keeps the tag although it was taken, so it still stands here; it goes only once he
        // has left.
        Assert.True(tags[0].IsAlive());
        _ben.Leave();
        Loop.Run(0.1f);
        Assert.Equal([tags[1]], Node.FindAll<Token>());
    }

    [Fact]
    public void AMasterStrikesNoHumanFromTheTable()
    {
        // Created while the player is still the master, before the rank passes to ben.
        Network.InstantiateRoomObject("BattlePoolBots", default, Quaternion.Identity);
        Network.Client.SetMaster(Network.Client.Others[0]);
        _ben.Pump();
        var struck = new List<int>();
        // A missing player is noted as 0, so an event without one would spoil the list too.
        void Note(VirtualPlayer? one) => struck.Add(one?.Id ?? 0);
        Events.OnBotDisconnect += Note;
        int pool = Node.FindFirst<BattlePoolBots>()!.NetworkView.ViewId;
        int bot = _yard.Bot.VirtualPlayer.Id;
        // The human's number is sent before the bot's. That only the bot is struck shows that the
        // first call was refused and did not block the second.
        _ben.Call(pool, "OnRemoveBot", Network.Client.LocalPlayer.ActorNumber);
        _ben.Call(pool, "OnRemoveBot", bot);
        // Taken off before the assertion, so a failing one leaves no handler behind for other
        // tests.
        Events.OnBotDisconnect -= Note;
        Assert.Equal([bot], struck);
    }

    [Fact]
    public void UnknownCallsDoNotFillTheLog()
    {
        Action<string> log = Network.Client.Log;
        int lines = 0;
        // Counts the lines instead of writing them; the old log is put back before the assertion.
        Network.Client.Log = _ => lines++;
        for (int i = 0; i < 1000; i++)
            _ben.Body.Call("Nonsense", To.Others);
        _ben.Pump();
        Network.Client.Log = log;
        Assert.InRange(lines, 0, 40);
    }

    [Fact]
    public void OnlyWhoKilledAMinimisedPlayerPlacesHimOnceAndOnTheMap()
    {
        var there = new Vector3(-3, 0, -10);
        // Asks for the place and tells whether the player then stands within 0.5 of it.
        bool Places(Vector3 position)
        {
            _ben.Call(MyView, "CorrectPosition", position, Vector3.Zero);
            return Vector3.Distance(_yard.Me.Node.Position, position) < 0.5f;
        }

        // A hit without damage gives ben no right to place the player, who must stay where he is.
        _ben.Call(MyView, "GetDamageOnPause", HitOnPause(0));
        Assert.False(Places(there));
        _ben.Call(MyView, "GetDamageOnPause", HitOnPause(1) with { VictimPlayerId = _yard.Me.VirtualPlayer.Id });
        // A height of 900 is off the map. The refusal must not use up the right, since the next
        // call has to succeed.
        Assert.False(Places(new(0, 900, 0)));
        Assert.True(Places(there));
        // The right is spent by now. The new place is 2 away, well over the tolerance of 0.5, so a
        // move would be noticed.
        Assert.False(Places(there + Vector3.UnitX * 2));
    }

    [Fact]
    public void APeerDropsOnlyHisOwnWeaponAsADeathWould()
    {
        int id = 5000;
        void Drop(MainWeaponData weapon, int owner, float lifetime = 20)
        {
            weapon.ownerId = owner;
            // A new id each time, so no drop can be refused merely as a repeat of an earlier one.
            var drop = new BonusInfo(weapon, new(9, 0, 9), BonusType.Weapon, lifetime, id++);
            _ben.Call(SceneBonusController.Instance!.NetworkView.ViewId, "CallBonusCreating", drop);
        }

        // Six drops that must leave nothing: three with weapon data that is not accepted, one that
        // names the bot as owner, and two with a bad lifetime.
        Drop(new(9999), _ben.Number);
        Drop(new([], 2, 99), _ben.Number);
        Drop(new([9999], 2, 1), _ben.Number);
        Drop(new(2), _yard.Bot.VirtualPlayer.Id);
        Drop(new(2), _ben.Number, lifetime: 600);
        // NaN makes every comparison of order false, so a check that only asks whether the
        // lifetime is too long would let it through.
        Drop(new(2), _ben.Number, lifetime: float.NaN);
        Assert.Empty(SceneBonusController.AllBonuses);
        // Five acceptable drops in a row leave a single bonus, as one death would.
        for (int i = 0; i < 5; i++)
            Drop(new(2), _ben.Number);
        Assert.Single(SceneBonusController.AllBonuses);
    }
}
