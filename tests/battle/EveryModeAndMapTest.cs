/*
 * Plays a complete battle per mode on rotating maps, then one on each map that no mode has used.
 * The fact runs in two processes: the outer one finds no task, starts itself again with one and
 * waits for that child to succeed. The child starts the services, signs in and calls Play for mode
 * after mode in the same process, so statistics and the error count carry over from battle to
 * battle.
 */
using Tests.Server;
using Xunit;

/// <summary>Lets bots fight a short battle of each mode, on the maps in turn, from its loading to its reward.</summary>
[Trait("Lane", "Battles")]
public sealed class EveryModeAndMapTest
{
    private const int SecondsOfABattle = 20;

    [Fact]
    public async Task EachIsPlayedToItsReward()
    {
        if (OwnProcess.Task is null)
        {
            await OwnProcess.Succeeds(
                OwnProcess.Start($"{nameof(EveryModeAndMapTest)}.{nameof(EachIsPlayedToItsReward)}", "battles")
            );
            return;
        }
        using var services = new RunningServices();
        Content.Load<Template>("UI/App")!.Instantiate();
        Fight.SignIn(services.Address);
        List<BattleMap> maps = [.. DB.Maps.Playable];
        HashSet<BattleMap> unplayed = [.. maps];
        foreach (BattleMode mode in DB.BattleModes.AllItems)
        {
            // Takes the earliest map that offers the mode. A played map goes to the end of the
            // list, so with A, B, C all suitable, A is played and the next mode looks through B,
            // C, A. First throws if no playable map has the mode.
            BattleMap map = maps.First(one => one.GetBattleModes().Contains(mode.Type));
            Play(mode, map);
            unplayed.Remove(map);
            maps.Remove(map);
            maps.Add(map);
        }
        foreach (BattleMap map in unplayed)
            Play(DB.BattleModes.GetItem((short)map.GetBattleModes()[0])!, map);
    }

    private static void Play(BattleMode mode, BattleMap map)
    {
        // Read before the battle, because the total grows from battle to battle and the later wait
        // is for exactly one more.
        int played = Statistics.TotalBattlesPlayed;
        bool isSurvival = mode.Type == BattleModeType.Insanity;
        mode.Duration = TimeSpan.FromSeconds(SecondsOfABattle);
        if (isSurvival)
            PhotonController.Instance.CreateOfflineRoom(map, mode.Type);
        else
            StraightToBattle.Play(mode.Type, map.Name);
        Until(() => BattleController.IsBattleActive && GlobalVariables.myPlayerExists, "doesn't begin");
        Assert.Equal((mode.Type, map.Name), (BattleController.CurrentMode, Scenes.Active));
        Until(() => Fight.Bots.Count > 0, "has no bots");
        if (isSurvival) // it has no clock
        {
            // Nothing ends this mode after the given time, so the test does it, unless the battle
            // is over by itself already.
            Loop.Run(SecondsOfABattle);
            if (BattleController.IsBattleActive)
                BattleController.FinishBattle();
        }
        Until(() => WindowsController.ActiveWindow is WindowReward or WindowInsanityReward, "shows no reward");
        Until(() => Statistics.TotalBattlesPlayed == played + 1, "isn't counted");
        BattleController.QuitBattle();
        Until(() => Scenes.Active == "MainMenu" && !LoadingMenu.IsActive, "doesn't lead back to the menu");
        // The error count is checked after each battle, so the message names the first battle by
        // whose end an error was logged.
        Assert.True(Log.Errors == 0, $"{mode.Type} on {map.Name} logs errors");

        void Until(Func<bool> condition, string trouble) =>
            Assert.True(Loop.RunUntil(condition, 100), $"{mode.Type} on {map.Name} {trouble}");
    }
}
