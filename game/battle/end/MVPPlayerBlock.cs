/*
 * Labels one podium place with a player's name, score, team colour and character icon. Setup fills
 * the block and takes the podium character with the same index as its target. UpdateVisible then
 * projects a point a little above that target through the podium camera and moves the block there.
 */
namespace Grimwall;

/// <summary>Name and score over one of the best players.</summary>
public sealed class MVPPlayerBlock : UIFollowTarget
{
    private const float PLAYERS_NICKNAMES_OFFSET = 0.65f;
    private static readonly Color Ally = Color.Parse("#1BA8FF");
    private static readonly Color Enemy = Color.Parse("#FF5454");

    [FromTemplate]
    private Label _name;

    [FromTemplate]
    private Label _points;

    [FromTemplate]
    private Graphic _team;

    [FromTemplate]
    private Image _characterIcon;

    public void Setup(int index, VirtualPlayer? player)
    {
        // Without a player the block stays untouched, its visibility included.
        if (player is null)
            return;
        // Null without a podium or for an index past its places; UpdateVisible then doesn't move
        // the block.
        Target = MVPController.GetPlayerPoint(index);
        _name.Text = player.nickname;
        _points.Text = ((int)player.score).ToString();
        _team.Color = player.IsAlly ? Ally : Enemy;
        // A character missing from the catalog hides the block, and UpdateVisible skips hidden
        // ones.
        Node.Active = DB.Characters.TryGetItem(player.Character, out Character? character);
        if (character is not null)
            _characterIcon.Sprite = PrefabLoader.GetCharacterIcon(character.Prefab);
        else
            Log.Error($"MVPPlayerBlock Setup Error: has't any character:{player.Character}");
    }

    /// <summary>Runs every frame to keep the block above the player's head.</summary>
    public override void UpdateVisible()
    {
        if (!Node.Active || !Target.IsAlive())
            return;
        if (Node.Rect?.Above is not { } area || MVPController.GetCamera() is not { IsRunning: true } camera)
            return;
        Vector3 point = camera.WorldToScreen(Target.Position + Vector3.UnitY * PLAYERS_NICKNAMES_OFFSET);
        Node.Rect.AnchoredPosition = area.ToLocal(new(point.X, point.Y));
    }
}
