internal sealed partial class Evening
{
    private const int SecondsOfHunting = 8;
    /// <summary>
    /// Mouse travel that turns the view by one degree; Hand.Turn takes pixels, so angles are
    /// multiplied by this.
    /// </summary>
    private const float PixelsADegree = 3.75f;

    /// <summary>
    /// Null while there is no controller and also while he is dead, so the steps use "Me is null"
    /// as the sign of his death. Ask anew after each wait, since the answer can change between
    /// frames.
    /// </summary>
    private static PlayerController? Me => GlobalVariables.MyPlayerController is { IsDead: false } me ? me : null;

    /// <summary>The map and the mode that are dealt are always the same, and no battle ends before he is through.</summary>
    private static void TakeLuckOutOfBattles()
    {
        const int outOfReach = 9999;
        // With a weight of 1 for one map and 0 for the others, the draw has a single outcome.
        foreach (BattleMap map in DB.Maps.AllItems)
            map.Weight = map.Name == Storage.Scene.ASSAULT ? 1 : 0;
        foreach (BattleMode mode in DB.BattleModes.AllItems)
        {
            mode.AvailableInRandom = mode.Type == BattleModeType.TeamClassic;
            mode.Duration = TimeSpan.FromMinutes(30);
            // Only goals that a mode already has are raised. A null goal stays null, so no mode
            // gains a way to win that it didn't have.
            if (mode.KillCount is not null)
                mode.KillCount = outOfReach;
            if (mode.PointCount is not null)
                mode.PointCount = outOfReach;
            if (mode.PointCapture is not null)
                mode.PointCapture = outOfReach;
        }
    }

    /// <summary>Tries the given things and the controls, hunts until the time is up, and goes on to the menu.</summary>
    private async Task Fight(string name, params Func<Task>[] trials)
    {
        await StandsInBattle(name);
        // The given trials come before walking, shooting and pausing, and the whole row runs under
        // one protection. Hunting begins after it, so from then on he can die.
        await Unhurt([.. trials, Walks, Shoots, () => Pauses(name)]);
        PhotonTimer timer = Node.FindFirst<PhotonTimer>()!;
        await Expect(() => timer.IsActive, "the battle's clock");
        // The time already passed is added, because the clock is set to a whole length and not to
        // a remainder: 40 seconds into the battle it gets 48, which leaves 8 to hunt.
        timer.Setup(TimeSpan.FromSeconds(timer.GetTimePassed() + SecondsOfHunting));
        // The hunt is part of the condition, so every check of the battle's end is also one round
        // of hunting. Expect's limit of 120 seconds covers the whole hunt.
        await Expect(
            async () =>
            {
                await Hunt();
                return !BattleController.IsBattleActive;
            },
            "the battle's end"
        );
        await Tasks.Seconds(2);
        await Picture(name + "-is-over");
        await Tasks.Seconds(5);
        await Picture(name + "-best-players");
        await GoOn(name);
    }

    private async Task StandsInBattle(string name)
    {
        await Expect(() => BattleController.IsBattleActive && Me is not null && !LoadingMenu.IsActive, "the battle");
        await Picture(name + "-begins");
    }

    /// <summary>Prolongs the protection of a spawn while he takes these steps, so that no death comes between.</summary>
    private static async Task Unhurt(params Func<Task>[] steps)
    {
        bool isThrough = false;
        // Runs beside the steps and isn't awaited; it would otherwise hold them up, as it ends
        // only when isThrough is set after the last step.
        Protect().Forget();
        await Expect(() => Me is not null, "he is alive");
        foreach (Func<Task> step in steps)
            await step();
        isThrough = true;

        async Task Protect()
        {
            // Renewed every frame, so the protection can't run out during a long step. Me may
            // still be null here, before he has spawned.
            for (; !isThrough; await Tasks.NextFrame())
                Me?.StartGodMode();
        }
    }

    /// <summary>A wall may be in his way.</summary>
    private static Task TurnsAside() => Hand.Turn(new(70 * PixelsADegree, 0));

    /// <summary>Holds a key until it has done its work; failing that, he turns aside and tries again.</summary>
    private static Task Holds(string key, Func<bool> isDone, string what) =>
        Expect(
            async () =>
            {
                // The key is down for a second at most and is let go whether or not it worked.
                // Some effects show only later, so the second wait gives them two more seconds
                // before he turns by 70 degrees and the next try begins.
                await Hand.Do("keydown", key);
                await Comes(isDone, seconds: 1);
                await Hand.Do("keyup", key);
                if (await Comes(isDone, seconds: 2))
                    return true;
                await TurnsAside();
                return false;
            },
            what
        );

    private static Task Walks()
    {
        // Needs a living player; Unhurt has waited for one before it runs its steps. The body is
        // kept, so the distance is measured on the same node throughout.
        Node body = Me!.Node;
        Vector3 from = body.Position;
        return Holds("w", () => Vector3.Distance(from, body.Position) > 2, "he walks");
    }

    private static Task Shoots()
    {
        var ammo = Me!.WeaponController.CurrentWeapon!.Ammo;
        int before = ammo.InClip;
        // Counts as a shot when the clip holds less than before, so a click that the game didn't
        // take is simply repeated.
        return Repeat(Fires, () => ammo.InClip < before, "he shoots");
    }

    private static async Task Fires()
    {
        await Hand.Do("mousedown", "1");
        await Tasks.Seconds(0.2f);
        await Hand.Do("mouseup", "1");
    }

    private async Task UsesHisAbility()
    {
        UltaView button = InterfaceController.Instance!.UltaView;
        // Cuts the cooldown short instead of waiting it out; the button's state then tells when
        // the game has noticed.
        Me!.ultimate.UltimateScenario.Cooldowner.Cooldown.ToMin();
        await Expect(() => button.CurrentState == UltaView.State.Ready, "his ability is ready");
        await Holds("q", () => button.CurrentState != UltaView.State.Ready, "he uses his ability");
        await SettledPicture("ability");
    }

    private async Task Pauses(string name)
    {
        await Repeat(() => Hand.Press("Escape"), () => WindowsController.IsOpenAny, "the scores");
        await Picture(name + "-pause");
        await Repeat(() => Hand.Press("Escape"), () => !WindowsController.IsOpenAny, "the battle goes on");
    }

    /// <summary>Fires at an enemy in sight; walks on when there is none.</summary>
    private static async Task Hunt()
    {
        // While he is dead there is nothing to do, and the caller asks again in the next frame.
        // After a shot he stays where he is, to fire again at once if the enemy is still in sight.
        if (Me is null || await FiresAtAnEnemy())
            return;
        await TurnsAside();
        await Hand.Do("keydown", "w", "sleep", "0.5", "keyup", "w");
    }

    /// <summary>Turns to the nearest enemy in sight and fires. False when there is none.</summary>
    private static async Task<bool> FiresAtAnEnemy()
    {
        PlayerController me = Me!;
        Node eye = me.PlayerCamera.Node;
        // In sight means nearer than 45 units with nothing of the map on the line from the eye to
        // a point 1.3 above the enemy's position. Other players on that line don't count as cover.
        bool IsInSight(Node other) =>
            Vector3.Distance(other.Position, eye.Position) < 45
            && !Physics.Line(eye.Position, other.Position + Vector3.UnitY * 1.3f, Layers.Map);
        // MinBy gives null for an empty row, so having nobody in sight ends in a null enemy and
        // not in an exception.
        Node? enemy = TeamController
            .GetEnemiesForTeam(me.VirtualPlayer.team)
            .Where(one => one.VirtualPlayer is { IsDead: false } && IsInSight(one.Node))
            .MinBy(one => Vector3.Distance(one.Node.Position, eye.Position))
            ?.Node;
        if (enemy is null)
            return false;
        Vector3 now = eye.Euler,
            wanted = Space.Euler(Space.LookRotation(enemy.Position + Vector3.UnitY * 1.2f - eye.Position));
        // The remainder picks the shorter way round: from 10 to 350 degrees the difference of 340
        // becomes -20, which is -75 pixels. The pitch has its sign turned, so a wanted rise in X
        // moves the mouse the other way.
        await Hand.Turn(
            new Vector2(MathF.IEEERemainder(wanted.Y - now.Y, 360), -MathF.IEEERemainder(wanted.X - now.X, 360))
                * PixelsADegree
        );
        await Fires();
        return true;
    }

    /// <summary>He stands still and shoots whoever of the first wave comes, then lets the second have him.</summary>
    private async Task SurvivesAWave()
    {
        await ChoosesMode(BattleModeType.Insanity);
        await StandsInBattle("survival");
        var run = (InsanityController)BattleController.Controller!;
        // The protection ends with this call. That matters, because the next steps wait for his
        // death.
        await Unhurt(() => ShootsTheFirstWave(run));
        await SettledPicture("second-wave");
        await Expect(() => Me is null, "his death");
        // The run may end by itself or by the button, so either will do; the button is tried again
        // as long as a click isn't heard.
        await Expect(async () => !run.IsActive || await Clicks(() => Find("survival_end_run")), "the end of the run");
        await Shown(WindowType.RewardInsanity);
        await Expect(() => UserData.PlayerProfile.RecordForInsanity == run.CollectedPoints, "his record");
        await GoOn("survival");
        await Lobby();
    }

    private static async Task ShootsTheFirstWave(InsanityController run)
    {
        // Each round waits for one change, so the 120 seconds of Expect hold for a single change
        // and not for the whole wave.
        while (run.WaveNumber < 2)
        {
            (int Wave, int Left) before = (run.WaveNumber, run.EnemiesLeft);
            await Expect(
                async () =>
                {
                    if (Me!.WeaponController.CurrentWeapon?.Ammo is { } ammo && ammo.InClip == 0)
                        ammo.SetTotal(100); // however often he misses
                    await FiresAtAnEnemy();
                    // Either number may change: a kill lowers those left, and a new wave changes
                    // its number even if the count happens to be equal.
                    return (run.WaveNumber, run.EnemiesLeft) != before;
                },
                $"the wave goes on from {before.Left} infected"
            );
        }
    }

    /// <summary>Reads whatever windows come after a battle, until the menu is there.</summary>
    private Task GoOn(string name) =>
        Expect(
            async () =>
            {
                // Nothing is clicked while there is no button to go on, while the battle is being
                // left or once the menu is there; the answer is then just whether the menu has
                // come.
                if (Find("label_continue") is null || BattleController.IsLeaving || Scenes.Active == "MainMenu")
                    return Scenes.Active == "MainMenu";
                await SettledPicture($"{name}-{WindowsController.ActiveWindow?.Type}");
                if (_doublesRewards)
                    await DoublesTheReward();
                await Clicks(() => Find("label_continue"));
                // A click alone proves nothing, as another window may follow. The menu is
                // recognised in a later round.
                return false;
            },
            "the way back to the menu"
        );
}
