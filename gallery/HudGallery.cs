/// <summary>Runs a real battle and triggers everything that the HUD can show at once.</summary>
internal static class HudGallery
{
    public static async void Battle()
    {
        LocalServices.Begin(new(Connection.CONFIG_SERVER_URL));
        StraightToBattle.Begin(BattleModeType.TeamClassic).Forget();
        // The battle must have filled up before the lists below are taken, since they are made
        // once and not renewed.
        await Tasks.Until(() => GlobalVariables.myPlayerExists && Players.CurrentPlayers.Count > 8);
        await Tasks.Seconds(4);
        VirtualPlayer me = VirtualPlayer.GetMyVirtualPlayer()!;
        VirtualPlayer[] enemies = [.. Players.CurrentPlayers.Where(p => !p.IsAlly)],
            friends = [.. Players.CurrentPlayers.Where(p => p.IsAlly && p != me)];
        PlayerController body = GlobalVariables.MyPlayerController!;
        Node front = body.PlayerCamera.Node;
        // Sets three enemies about 6, 8 and 10 ahead and 2.5 apart sideways, on the player's own
        // level. Like enemies[..3] below, it throws with fewer than three enemies.
        for (int i = 0; i < 3; i++)
            if (enemies[i].PlayerGameObject is { } enemy)
                enemy.Position =
                    body.Node.Position + front.Forward with { Y = 0 } * (6 + 2 * i) + front.Right * (i - 1) * 2.5f;
        Console.WriteLine("Fight");
        for (int round = 0; !App.IsQuitting && body.IsAlive(); round++)
        {
            // Even rounds show plain hits, odd ones critical hits to the head. The amount grows by
            // 31 a round: 92, 123, 154.
            bool head = round % 2 == 1;
            foreach (VirtualPlayer enemy in enemies[..3])
                Events.SendDamage(
                    new DamageInfo(
                        92 + round * 31,
                        DamageType.Common,
                        Vector3.Zero,
                        head ? GetterType.Head : GetterType.Common,
                        me.Id,
                        1,
                        me.Id
                    )
                    {
                        isCritical = head,
                    },
                    enemy
                );
            await Tasks.Seconds(0.5f);
            // The victim changes with the round, and the remainder keeps the index within the
            // list; friends may be empty, so their number is tested first.
            Events.BotDie(enemies[round % enemies.Length], me);
            if (friends.Length > 0)
                Events.BotDie(friends[round % friends.Length], enemies[0]);
            ReticleController.Instance?.Kill(
                new DamageInfo(
                    100,
                    DamageType.Common,
                    Vector3.Zero,
                    head ? GetterType.Head : GetterType.Common,
                    me.Id,
                    1,
                    me.Id
                )
            );
            // Three further medals each round, back at the first after ten rounds.
            InterfaceController.ShowMedal(DB.Medals.AllItems.Skip(round * 3 % 30).Take(3));
            ScreenEffectsManager.Instance?.StartEffect(EffectType.InputDamage, enemies[0].PlayerGameObject!);
            ShowBloodyAngle.Instance?.StartBlood(enemies[round % 3].PlayerGameObject);
            Events.AmmoPickedUp();
            // Reports 0.75, 0.45 and 0.15 of the health in turn, so the HUD passes through high,
            // middle and low.
            Events.HealthChanged(body.Health.Value * (0.75f - round % 3 * 0.3f));
            await Tasks.Seconds(2.5f);
            // Rounds 3, 7, 11 and so on go further and kill the player.
            if (round % 4 != 3)
                continue;
            body.GetDamage(
                new DamageInfo(
                    5000,
                    DamageType.Common,
                    Vector3.Zero,
                    GetterType.Common,
                    enemies[1].Id,
                    1,
                    enemies[1].Id
                )
            );
            Console.WriteLine("Dead");
            // Without this wait the loop would find the player dead and end.
            await Tasks.Until(() => !body.IsDead);
            await Tasks.Seconds(3);
            Console.WriteLine("Back");
        }
    }
}
