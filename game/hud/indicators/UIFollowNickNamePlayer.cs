namespace Grimwall;

/// <summary>Base of a nameplate over a character, with health and armour bars.</summary>
public abstract class UIFollowNickNamePlayer : UIFollowTarget
{
    [FromTemplate]
    protected Label nameText;

    [FromTemplate]
    protected HealthBar healthBar;

    [FromTemplate]
    protected ArmorBar armorBar;
    protected VirtualPlayer virtualPlayer;
    protected Node? playerTransform;
    private IHealthKeeper? _playerHealth;

    public virtual void Init(ObjectTarget anchor)
    {
        isActive = true;
        _playerHealth = anchor.Health;
        virtualPlayer = anchor.Player!;
        playerTransform = virtualPlayer.PlayerGameObject;
        nameText.Text = virtualPlayer.nickname;
        healthBar.SetupValues(_playerHealth?.HealthPercent.Value ?? 100, 0, 100);
        armorBar.SetupValues(_playerHealth?.ArmorPercent.Value ?? 100, 0, 100);
        AddListeners();
    }

    public virtual void AddListeners()
    {
        virtualPlayer.IsDeadChanged += OnDeadChanged;
        if (_playerHealth is null)
            return;
        _playerHealth.HealthPercent.OnValueChange += OnHealth;
        _playerHealth.ArmorPercent.OnValueChange += OnArmor;
    }

    public virtual void RemoveListeners()
    {
        if (virtualPlayer is null)
            return;
        virtualPlayer.IsDeadChanged -= OnDeadChanged;
        if (_playerHealth is null)
            return;
        _playerHealth.HealthPercent.OnValueChange -= OnHealth;
        _playerHealth.ArmorPercent.OnValueChange -= OnArmor;
    }

    private void OnDeadChanged(object? sender, ValueChange<bool> change) => UpdateVisible();

    private void OnHealth(short before, short now) => healthBar.SetBar(now);

    private void OnArmor(short before, short now) => armorBar.Value = now;

    /// <summary>
    /// Also shrinks the plate in steps with distance, so that the names of a group can be told apart.
    /// </summary>
    public override void UpdateVisible()
    {
        base.UpdateVisible();
        if (!isActive || GameCamera is not { } camera || !Target.IsAlive())
            return;
        float size = Vector3.DistanceSquared(camera.Node.Position, Target.Position) switch
        {
            < 14 * 14 => 1,
            < 26 * 26 => 0.8f,
            _ => 0.65f,
        };
        if (_uiContainer.LocalScale.X != size)
            _uiContainer.LocalScale = new(size);
    }

    public override void OnPushBackPool() => RemoveListeners();

    protected override void OnDestroy() => RemoveListeners();

    /// <summary>Whether the character's node exists; it may spawn later than its nameplate.</summary>
    protected bool HasBody =>
        (playerTransform = playerTransform.Alive() ?? virtualPlayer.PlayerGameObject.Alive()) is not null;
    protected bool IsAimedAt =>
        AutoFire.IsHaveEnemy && AutoFire.EnemyTransform is { } aimed && aimed == playerTransform;
}

public sealed class UIFollowNickNameTeammate : UIFollowNickNamePlayer
{
    private const float ALPHA_IN_NONVISIBLE = 0.7f;
    private const float FADE_SECONDS = 0.15f;
    private const float GAP_BETWEEN_NAMES = 8;

    /// <summary>The room that a plate with a short name needs on the screen, in UI units.</summary>
    private static readonly Vector2 LeastSize = new(80, 38);
    private static readonly List<UIFollowNickNameTeammate> All = [];

    [FromTemplate]
    private Group _canvasGroup;

    /// <summary>1 while the plate has its place to itself, 0 while it gives way to another.</summary>
    private float _presence = 1;

    protected override void OnEnable() => All.Add(this);

    protected override void OnDisable() => All.Remove(this);

    public override void UpdateVisible()
    {
        isActive = !virtualPlayer.IsDead && HasBody;
        base.UpdateVisible();
        if (!isActive)
            return;
        float step = Clock.Delta / FADE_SECONDS;
        _presence = Math.Clamp(_presence + (IsUnderNearerPlate() ? -step : step), 0, 1);
        _canvasGroup.Alpha = ALPHA_IN_NONVISIBLE * _presence;
    }

    /// <summary>Of two plates that would lie on each other, the one of the nearer team-mate is shown.</summary>
    private bool IsUnderNearerPlate()
    {
        if (!IsShown || GameCamera is not { } camera)
            return false;
        foreach (UIFollowNickNameTeammate other in All)
        {
            if (other == this || !other.IsShown || other._presence == 0)
                continue;
            Vector3 apart = Vector3.Abs(other.Node.Position - Node.Position);
            Vector2 room = (PlateSize + other.PlateSize) / 2;
            if (apart.X < room.X && apart.Y < room.Y && other.DistanceFrom(camera) < DistanceFrom(camera))
                return true;
        }
        return false;
    }

    private Vector2 PlateSize =>
        Vector2.Max(LeastSize, new(nameText.Width + GAP_BETWEEN_NAMES, 0)) * _uiContainer.LocalScale.X;

    private bool IsShown => _uiContainer.Active && Target.IsAlive();

    private float DistanceFrom(Camera camera) => Vector3.Distance(camera.Node.Position, Target!.Position);
}
