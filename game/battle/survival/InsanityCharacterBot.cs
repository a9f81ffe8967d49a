namespace Grimwall;

/// <summary>The role of a survival bot, which stays dead until a wave needs it.</summary>
public sealed class InsanityCharacterBot(BotController player) : CharacterBot(player)
{
    /// <summary>Seconds that a risen bot stands dazed. It can't be hurt at first, and the player may be next to it.</summary>
    private const float DAZE = 4;

    public override void Init()
    {
        base.Init();
        AutoHealer = null; // the player has to run for every clip, and his hits must still count when he is back
    }

    protected override void Death(DamageInfo damageInfo)
    {
        Fall(damageInfo);
        Player.CharacterEvents.OnDeath();
    }

    public override void SwitchPlayerState(bool state)
    {
        if (BotPrefab.IsAlive())
            base.SwitchPlayerState(state);
        else
            Events.OnMatchCompleted -= DisablePlayer;
    }

    /// <summary>Rises where it fell. A hidden body waits far below the map, so it comes from a spawn point.</summary>
    public void ForceRebirth()
    {
        Vector3 place = Player.isDisable
            ? RespawnFacade.GetRespawn(Player.VirtualPlayer.team).Position
            : Player.Node.Position;
        EnablePlayer();
        Player.NetworkView.Call(nameof(PlayerController.Rebirth), To.All, place);
    }

    public override void RPC_Rebirth(Vector3 position)
    {
        base.RPC_Rebirth(position);
        BotPrefab.logicController.Disable();
        CoroutineContainer.DelayAction(DAZE, Awaken, Player);
    }

    private void Awaken()
    {
        if (!Player.IsDead)
            BotPrefab.logicController.Enable();
    }
}
