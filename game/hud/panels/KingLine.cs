namespace Grimwall;

/// <summary>Names the wearer of the crown, and sounds when the local player gains it: he can't see his own.</summary>
public sealed class KingLine : Component
{
    [FromTemplate]
    private Node _plate;

    [FromTemplate]
    private Label _name;

    [FromTemplate]
    private AudioClip _crownedSound;
    private VirtualPlayer? _king;

    protected override void OnFrame()
    {
        VirtualPlayer? king = FindKing();
        if (king == _king)
            return;
        _king = king;
        _plate.Active = king is not null;
        if (king is null)
            return;
        _name.Text = king.IsMyPlayer ? Texts.Get("mode_crown_yours") : king.nickname;
        if (king.IsMyPlayer)
            InterfaceSoundController.Instance?.PlaySound(_crownedSound, 1);
    }

    /// <summary>Of several with as many kills, the local player if he is among them.</summary>
    private static VirtualPlayer? FindKing()
    {
        VirtualPlayer? king = null;
        foreach (VirtualPlayer player in Players.CurrentPlayers)
            if (player.wasLeader && (king is null || player.IsMyPlayer))
                king = player;
        return king;
    }
}
