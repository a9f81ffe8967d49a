namespace Grimwall;

/// <summary>The marker of a token, with its distance. It shows only while the token itself can't be seen.</summary>
public sealed class TokenGUIIndicator : UIFollowTarget
{
    private const float Y_OFFSET = 1;
    private static readonly Vector3 RayOffset = new(0, 0.55f, 0);

    [FromTemplate]
    private Image _image;

    [FromTemplate]
    private Color _enemy;

    [FromTemplate]
    private Color _ally;

    [FromTemplate]
    private Label _distance;
    private int _mask;
    private int _shownMetres = -1;

    /// <summary>True if nothing stands between the camera and the token.</summary>
    public bool IsVisible =>
        GameCamera is { } camera
        && Target.IsAlive()
        && TokensAIManager.IsInPlainView(Target.Position + RayOffset, camera.Node.Position, _mask);

    public void Init(Node target, int victimTeam)
    {
        _mask = Layers.Mask("Default", "Terrain", "Ground", "Player", "Bot", "AimObstacle");
        Target = target;
        _image.Color = victimTeam == GlobalVariables.myTeam ? _ally : _enemy;
        offsetY = Y_OFFSET;
        isActive = true;
    }

    public override void UpdateVisible()
    {
        SetVisible(IsVisible);
        if (GlobalVariables.MyPlayerController is { } player && Target.IsAlive())
            ShowDistance((int)Vector3.Distance(player.Node.Position, Target.Position));
        base.UpdateVisible();
    }

    private void ShowDistance(int metres)
    {
        if (metres == _shownMetres)
            return;
        _shownMetres = metres;
        _distance.Text = Texts.Format("token_distance", metres);
    }

    /// <summary>Tells the marker whether the token is in plain view.</summary>
    public void SetVisible(bool state)
    {
        _image.Enabled = !state;
        _distance.Node.Active = !state;
    }
}
