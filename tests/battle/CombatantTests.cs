/*
 * Checks the records kept of players and bots: how they follow network properties, find their
 * bodies, are ranked and hear of kills. An offline room supplies the local player, and Bot adds
 * further records to the static list in Players. Records and events are static while a test runs,
 * so Dispose closes the room and the tests take back the handlers and modes that they set.
 */
using Xunit;

public sealed class CombatantTests : IDisposable
{
    private readonly OwnContent _content = new();
    private readonly OfflineRoom _room = new();

    public void Dispose()
    {
        _room.Dispose();
        _content.Dispose();
    }

    private static VirtualPlayer Me => VirtualPlayer.GetMyVirtualPlayer()!;

    /// <summary>
    /// The record must be added to Players, or lookups by id and the ranking wouldn't find it.
    /// </summary>
    private static VirtualPlayer Bot(int id, int team = 2)
    {
        var bot = VirtualPlayer.GetBotPlayer(new BotData(new(), 3, null!, $"bot {id}", team), id);
        Players.AddPlayer(bot);
        return bot;
    }

    private static DamageInfo Hit(int dealer, int victim) =>
        new(10, DamageType.Common, default, GetterType.Common, dealer, 1, dealer) { VictimPlayerId = (short)victim };

    [Fact]
    public void APlayersRecordFollowsHisProperties()
    {
        RoomPlayer member = Network.Client.LocalPlayer;
        PropManager.SetPlayerProps(
            member,
            new()
            {
                [PhotonKeys.PLAYER_KILLS] = 4,
                [PhotonKeys.PLAYER_TEAM] = 2,
                [PhotonKeys.PLAYER_CHARACTER] = (short)7,
            }
        );
        VirtualPlayer me = Me;
        Assert.Equal((4, 2, 7, "Ann", true), ((int)me.kills, me.team, (int)me.Character, me.nickname, me.IsMyPlayer));
        Assert.Same(me, Players.GetPlayer(member.ActorNumber));
        Assert.Single(Players.AllPlayers);

        var deaths = new List<bool>();
        me.IsDeadChanged += (_, change) => deaths.Add(change.Value);
        // The update comes as an array of the player and the changed properties. Character isn't
        // among them and must stay 7, while a count of kills that is no number becomes 0.
        me.UpdateOnPhotonPlayerPropertiesChanged([
            member,
            new Dictionary<string, object>
            {
                ["Team"] = 1,
                ["Defeated"] = true,
                ["LastDamagedId"] = 9,
                ["Kills"] = "many",
            },
        ]);
        // An array of another shape changes nothing and doesn't throw.
        me.UpdateOnPhotonPlayerPropertiesChanged(["nonsense"]);
        Assert.Equal((0, 1, 7, 9), ((int)me.kills, me.team, (int)me.Character, me.lastDamagedId));
        Assert.Equal([true], deaths);
        me.IncreaseScore(5);
        Assert.Equal((5, 5), ((int)me.score, (int)me.oneLifeScore));
        Assert.Null(Players.GetPlayer(77));
    }

    [Fact]
    public void ARecordFindsItsBodyUntilTheBattleEnds()
    {
        VirtualPlayer early = Bot(1001),
            never = Bot(1002);
        Loop.Run(0.1f);
        // A record looks for a node named "Player" and its id. This one appears after the record
        // was made, so the search must go on over several frames.
        var body = new Node("Player1001");
        Loop.Run(0.1f);
        Assert.Equal((true, false), (early.IsObjectTaken, never.IsObjectTaken));
        Assert.Same(body, early.PlayerGameObject);
        // Clearing the lists ends the search, so the body made next is not taken.
        Players.ClearLists();
        new Node("Player1002");
        Loop.Run(0.1f);
        Assert.False(never.IsObjectTaken);
    }

    /// <summary>
    /// Without teams kills decide, and "a" stays before "c" at five kills each although "c" has the
    /// higher score. With teams the score decides: 40, 30, 20. Those who left follow in the same
    /// order among themselves, so "d" comes behind "b" even with nine kills.
    /// </summary>
    [Theory]
    [InlineData(false, "bacde")]
    [InlineData(true, "cabed")]
    public void TheRankingPutsWhoLeftBehindWhoStayed(bool teams, string expected)
    {
        foreach (
            (string name, int kills, int score, bool left) in ((string, int, int, bool)[])
                [("a", 5, 30, false), ("b", 7, 20, false), ("c", 5, 40, false), ("d", 9, 10, true), ("e", 5, 50, true)]
        )
        {
            VirtualPlayer player = Bot(1000 + name[0]);
            player.nickname = name;
            player.kills = kills;
            player.score = score;
            player.isLeave = left;
        }
        BattleController.TeamMode = teams;
        Players.SortAllPlayers();
        Assert.Equal(expected, string.Concat(Players.AllPlayers.Select(player => player.nickname)));
        BattleController.TeamMode = false;
    }

    [Fact]
    public void AKillReachesWhomItConcerns()
    {
        _content.Write("BattleEvents", "<Object><NetworkView/><BattleEvents/></Object>");
        Network.InstantiateRoomObject("BattleEvents", default, System.Numerics.Quaternion.Identity);
        int me = Me.Id;
        VirtualPlayer bot = Bot(1001),
            other = Bot(1002);
        var heard = new List<string>();
        // Named functions, so that the same handlers can be taken off the static events again.
        void Mine(VirtualPlayer victim, DamageInfo hit) => heard.Add($"me>{victim.Id}");
        void Theirs(VirtualPlayer victim, DamageInfo hit) => heard.Add($"{hit.DamageDealerId}>{victim.Id}");
        Events.OnMyKill += Mine;
        Events.OnBotKill += Theirs;
        // The last two kills have a dealer or a victim without a record and must reach nobody.
        foreach (
            (int dealer, int victim) in ((int, int)[])
                [(me, bot.Id), (bot.Id, other.Id), (bot.Id, me), (0, bot.Id), (me, 77)]
        )
            BattleEvents.Instance!.SendKillEvent(Hit(dealer, victim));
        Events.OnMyKill -= Mine;
        Events.OnBotKill -= Theirs;
        Assert.Equal(["me>1001", "1001>1002", $"1001>{me}"], heard);
        // The bot killed twice, and the later victim is the one remembered.
        Assert.Equal(me, bot.lastVictimId);
    }
}
