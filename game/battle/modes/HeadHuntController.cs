namespace Grimwall;

/// <summary>Head hunt: a team mode in which a kill counts once the victim's token is picked up.</summary>
public sealed class HeadHuntController : TDM
{
    public override void SetModeResponse(BattleMode row)
    {
        base.SetModeResponse(row);
        MatchDuration = row.Duration;
        pointsForWin = row.PointCount ?? int.MaxValue;
    }

    public override void SetBattleTarget() =>
        InterfaceController.Instance?.SetBattleTarget(Texts.Get(mode.TargetLocalizationKey));

    public override void OnBotDeath(VirtualPlayer bot, VirtualPlayer? killer)
    {
        base.OnBotDeath(bot, killer);
        if (Network.Client.IsMaster)
            CreateToken(bot);
    }

    public override void OnMyPlayerDeath(VirtualPlayer? killer)
    {
        base.OnMyPlayerDeath(killer);
        CreateToken(myVirtualPlayer);
    }

    public void CreateToken(VirtualPlayer victim)
    {
        if (victim.PlayerGameObject.Alive() is not { } body)
            return;
        // a bot's belongs to the room, as he does, and outlasts the master
        if (victim.PlayerType == PlayerType.Bot)
            Network.InstantiateRoomObject("HeadHuntToken", body.Position, Quaternion.Identity, victim.team);
        else
            Network.Instantiate("HeadHuntToken", body.Position, Quaternion.Identity, victim.team);
    }
}
