/*
 * Keeps nameplates in step with their characters. Init binds a plate to the player and health of
 * an ObjectTarget and subscribes to their changes; going back to the pool or being destroyed
 * undoes the subscriptions. UpdateVisible is the centre: each subclass first decides isActive by
 * its own rule, then calls the base, which applies it and sets the size. Team-mates show while
 * alive and present, while enemies and survival bots must also be aimed at or freshly hit.
 */
using System.Numerics;

namespace Grimwall;

/// Base of a nameplate over a character, with health and armour bars.
public abstract class UIFollowNickNamePlayer : UIFollowTarget
{
    protected Label nameText;
    protected HealthBar healthBar;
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
        // Without a source of health both bars start full, at 100 of 0 to 100.
        healthBar.SetupValues(_playerHealth?.HealthPercent.Value ?? 100, 0, 100);
        armorBar.SetupValues(_playerHealth?.ArmorPercent.Value ?? 100, 0, 100);
        // Comes last, because it subscribes to the player and health stored above. The call is
        // virtual, so a subclass adds its own events here too.
        AddListeners();
    }
    public virtual void AddListeners()
    {
        virtualPlayer.IsDeadChanged += OnDeadChanged;
        if (_playerHealth is null) return;
        _playerHealth.HealthPercent.OnValueChange += OnHealth;
        _playerHealth.ArmorPercent.OnValueChange += OnArmor;
    }
    /// <summary>
    /// Has to run while the fields still hold the objects subscribed to. A repeated call does no
    /// harm, since removing an absent handler changes nothing.
    /// </summary>
    public virtual void RemoveListeners()
    {
        // A plate can be destroyed before Init has given it a player.
        if (virtualPlayer is null) return;
        virtualPlayer.IsDeadChanged -= OnDeadChanged;
        if (_playerHealth is null) return;
        _playerHealth.HealthPercent.OnValueChange -= OnHealth;
        _playerHealth.ArmorPercent.OnValueChange -= OnArmor;
    }
    private void OnDeadChanged(object? sender, ValueChange<bool> change) => UpdateVisible();
    private void OnHealth(short before, short now) => healthBar.SetBar(now);
    private void OnArmor(short before, short now) => armorBar.Value = now;

    /// Also shrinks the plate in steps with distance, so that the names of a group can be told apart.
    public override void UpdateVisible()
    {
        base.UpdateVisible();
        if (!isActive || GameCamera is not { } camera || !Target.IsAlive()) return;
        // Squared distances spare the root: at 20 units, 400 lies between 196 and 676, which gives
        // 0.8. Exactly 14 units already counts as the middle step.
        float size = Vector3.DistanceSquared(camera.Node.Position, Target.Position) switch { < 14 * 14 => 1, < 26 * 26 => 0.8f, _ => 0.65f };
        if (_uiContainer.LocalScale.X != size) _uiContainer.LocalScale = new(size);
    }

    public override void OnPushBackPool() => RemoveListeners();
    protected override void OnDestroy() => RemoveListeners();
    /// Whether the character's node exists; it may spawn later than its nameplate.
    protected bool HasBody => (playerTransform = playerTransform.Alive() ?? virtualPlayer.PlayerGameObject.Alive()) is not null;
    /// <summary>
    /// Compares with the node that HasBody last found, so HasBody should be read first. Without a
    /// body the result is false, as aimed is never null.
    /// </summary>
    protected bool IsAimedAt => AutoFire.IsHaveEnemy && AutoFire.EnemyTransform is { } aimed && aimed == playerTransform;
}

public sealed class UIFollowNickNameTeammate : UIFollowNickNamePlayer
{
    private const float ALPHA_IN_NONVISIBLE = 0.7f;
    private Group _canvasGroup;

    public override void UpdateVisible()
    {
        // Set before the base call, which skips the sizing of an inactive plate.
        isActive = !virtualPlayer.IsDead && HasBody;
        if (isActive) _canvasGroup.Alpha = ALPHA_IN_NONVISIBLE;
        base.UpdateVisible();
    }
}

/// A nameplate that shows only while its character is aimed at or was just hit by the local player.
public abstract class UIFollowNickNameHit : UIFollowNickNamePlayer
{
    private const float TIME_FOR_DAMAGE_SHOWING = 2;

    private HitLabelController? _hitLabelController;
    protected PlayerController? _player;
    private float _timeForDamageShowing;

    /// True for a moment after a hit, and while the character is under the crosshair.
    protected bool IsOfInterest => _timeForDamageShowing > 0 || IsAimedAt;

    public override void Init(ObjectTarget anchor)
    {
        base.Init(anchor);
        // The player is known only after the base call.
        _player = virtualPlayer.PlayerController;
    }
    public override void AddListeners()
    {
        base.AddListeners();
        Events.OnSendDamage += OnSendDamage;
    }
    public override void RemoveListeners()
    {
        base.RemoveListeners();
        Events.OnSendDamage -= OnSendDamage;
    }
    /// <summary>
    /// The event comes for other victims too, so the plate picks out its own by Id, and only hits
    /// dealt by the local player count.
    /// </summary>
    private void OnSendDamage(DamageInfo damage, VirtualPlayer victim)
    {
        bool isMyHitOnThisPlayer = victim.Id == virtualPlayer.Id && damage.DamageDealer is { IsMyPlayer: true };
        // Without a living hit label, a hit doesn't start the timer either.
        if (!isMyHitOnThisPlayer || !_hitLabelController.IsAlive()) return;
        _hitLabelController.Show(damage);
        ReticleController.Instance?.OnArmorDestruction(victim);
        _timeForDamageShowing = TIME_FOR_DAMAGE_SHOWING;
    }
    public override void UpdateVisible()
    {
        // Death clears the rest of the time, so that a character who returns isn't shown for an
        // old hit.
        if (virtualPlayer.IsDead) _timeForDamageShowing = 0;
        else if (_timeForDamageShowing > 0) _timeForDamageShowing -= Clock.Delta;
        // HasBody stands before IsOfInterest because it refreshes the node that the aim test
        // compares.
        isActive = !virtualPlayer.IsDead && HasBody && IsOfInterest;
        base.UpdateVisible();
    }
}

public sealed class UIFollowNickNameEnemy : UIFollowNickNameHit;

/// The nameplate of a survival-mode bot, with an arrow that shows while the bot is in view.
public sealed class UIFollowNickInsanityBot : UIFollowNickNameHit
{
    private Node _arrow;
    private Image _arrowSprite;
    private Color _simpleBotColor = "#FF5454", _bossBotColor = "#FFC931";

    public override void Init(ObjectTarget anchor)
    {
        base.Init(anchor);
        // A bot without a controller gets the simple colour, since the type test fails on null.
        _arrowSprite.Color = _player is InsanityBotBoss ? _bossBotColor : _simpleBotColor;
    }
    public override void UpdateVisible()
    {
        base.UpdateVisible();
        // Doesn't depend on isActive, so the arrow can show while the plate is hidden. Place isn't
        // called for a dead bot.
        _arrow.Active = !virtualPlayer.IsDead && Place();
    }
}
