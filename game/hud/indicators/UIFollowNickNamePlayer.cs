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

    [FromTemplate]
    private Group _canvasGroup;

    public override void UpdateVisible()
    {
        isActive = !virtualPlayer.IsDead && HasBody;
        if (isActive)
            _canvasGroup.Alpha = ALPHA_IN_NONVISIBLE;
        base.UpdateVisible();
    }
}
