/*
 * Plays whole battles between bots in a separate process and checks each second that they move,
 * fight and don't cling to empty weapons. The fact runs twice: without an OwnProcess.Task it
 * starts itself again by name and waits for success, and with one it signs in to running services
 * and calls Watch for one mode after the other. Watch samples the bots until the battle is over
 * and must end at the main menu, since both battles share one process.
 */
using Tests.Server;
using Xunit;
using static Fight;

/// <summary>Plays two five-minute battles between bots while the local player stays idle.</summary>
[Trait("Lane", "Battles")]
public sealed class BotBattleTest
{
    private const float LongestStay = 20;

    [Fact]
    public async Task TheBotsFightAndNobodyIsStuck()
    {
        if (OwnProcess.Task is not null)
        {
            using var services = new RunningServices();
            SignIn(services.Address);
            Watch(BattleModeType.TeamClassic);
            Watch(BattleModeType.Mayhem);
            Assert.Equal(0, Log.Errors);
            return;
        }
        await OwnProcess.Succeeds(
            OwnProcess.Start($"{nameof(BotBattleTest)}.{nameof(TheBotsFightAndNobodyIsStuck)}", "bots")
        );
    }

    private static void Watch(BattleModeType mode)
    {
        StraightToBattle.Play(mode);
        Assert.True(
            Loop.RunUntil(() => BattleController.IsBattleActive && GlobalVariables.myPlayerExists, 30),
            "the battle doesn't begin"
        );
        var places = new Dictionary<VirtualPlayer, (Vector3 At, double Since)>();
        var emptySeconds = new Dictionary<VirtualPlayer, int>();
        var kills = new Dictionary<VirtualPlayer, int>();
        // by chance a bot may neither kill nor die in a whole battle, so hits count
        var fighters = new HashSet<VirtualPlayer?>();
        void NoteHit(DamageInfo hit, VirtualPlayer victim) => fighters.UnionWith([hit.DamageDealer, victim]);
        Events.OnSendDamage += NoteHit;
        // Five minutes are 300 seconds, so 320 leaves some slack; the loop normally ends because
        // the battle does.
        for (int second = 0; second < 320 && BattleController.IsBattleActive; second++)
        {
            Keys.Press(Key.R); // who does nothing at all is sent away
            Keys.Release(Key.R);
            Loop.Run(1);
            if (!BattleController.IsBattleActive)
                break;
            foreach (VirtualPlayer bot in Bots)
            {
                kills[bot] = bot.kills;
                var body = (BotController)bot.PlayerController!;
                Vector3 at = body.Node.Position;
                // The clock restarts for a dead bot, a new one, or one more than a metre from its
                // noted place. The place stays put until then, so slow steps add up: 0.4 metres a
                // second counts as movement in the third second.
                if (body.IsDead || !places.TryGetValue(bot, out var place) || Vector3.Distance(at, place.At) > 1)
                    places[bot] = place = (at, Clock.Time);
                bool aimsEmptyWeapon =
                    body is { IsDead: false, WeaponController: { CurrentWeapon.Ammo.Empty: true } hands }
                    && (hands.IsPrimaryHaveAmmo() || hands.IsSecondaryHaveAmmo())
                    && body.logicController.LogicSetup.Actions.Any(action =>
                        action is BotLogic.FirearmAttack { IsWorking: true }
                    );
                // Counts seconds in a row, and one good second resets it. A bot thus has two
                // samples' grace to change weapons; the third fails.
                emptySeconds[bot] = aimsEmptyWeapon ? emptySeconds.GetValueOrDefault(bot) + 1 : 0;
                Assert.True(emptySeconds[bot] < 3, $"{bot.nickname} aims an empty weapon with a loaded one at hand");
                // Every twenty seconds, bots with an even Id are cut to two rounds at most, which
                // forces weapon changes. Math.Min keeps a smaller total from being raised.
                if (second % 20 == 0 && body.Inventory?.PrimaryLogic is { } primary && bot.Id % 2 == 0)
                    primary.Ammo.SetTotal(Math.Min(primary.Ammo.Total, 2));
                Assert.True(at.Y > -1, $"{bot.nickname} has fallen to {at}");
                Assert.True(
                    Clock.Time - place.Since < LongestStay,
                    $"{bot.nickname} stands at {at} and does {body.logicController.LogicSetup.Actions.FirstOrDefault(action => action.IsWorking)?.Name}"
                );
            }
        }
        Events.OnSendDamage -= NoteHit;
        // A bot gets its key when first sampled, so this also proves that nine took part.
        Assert.Equal(9, kills.Count);
        Assert.All(kills.Keys, bot => Assert.True(fighters.Contains(bot), $"{bot.nickname} takes no part"));
        Assert.InRange(kills.Values.Sum(), 8, 120); // 17 to 52 is usual, with half of the bots short of rounds
        if (!BattleController.IsBattleActive)
            Loop.Run(20); // its end has been told
        BattleController.QuitBattle();
        Assert.True(Loop.RunUntil(() => Scenes.Active == "MainMenu", 40), "there is no way back to the menu");
        Loop.Run(2);
    }
}
