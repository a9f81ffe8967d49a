namespace Grimwall;

/// <summary>The role of a survival bot, which stays dead until a wave needs it.</summary>
public sealed class InsanityCharacterBot(BotController player) : CharacterBot(player)
{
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
}
