namespace Grimwall;

/// <summary>A nameplate that shows only while its character is aimed at or was just hit by the local player.</summary>
public abstract class UIFollowNickNameHit : UIFollowNickNamePlayer
{
    private const float TIME_FOR_DAMAGE_SHOWING = 2;

    [FromTemplate]
    private HitLabelController? _hitLabelController;
    protected PlayerController? _player;
    private float _timeForDamageShowing;

    /// <summary>True for a moment after a hit, and while the character is under the crosshair.</summary>
    protected bool IsOfInterest => _timeForDamageShowing > 0 || IsAimedAt;

    public override void Init(ObjectTarget anchor)
    {
        base.Init(anchor);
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

    private void OnSendDamage(DamageInfo damage, VirtualPlayer victim)
    {
        bool isMyHitOnThisPlayer = victim.Id == virtualPlayer.Id && damage.DamageDealer is { IsMyPlayer: true };
        if (!isMyHitOnThisPlayer || !_hitLabelController.IsAlive())
            return;
        _hitLabelController.Show(damage);
        ReticleController.Instance?.OnArmorDestruction(victim);
        _timeForDamageShowing = TIME_FOR_DAMAGE_SHOWING;
    }

    public override void UpdateVisible()
    {
        if (virtualPlayer.IsDead)
            _timeForDamageShowing = 0;
        else if (_timeForDamageShowing > 0)
            _timeForDamageShowing -= Clock.Delta;
        isActive = !virtualPlayer.IsDead && HasBody && IsOfInterest;
        base.UpdateVisible();
    }
}

public sealed class UIFollowNickNameEnemy : UIFollowNickNameHit;

/// <summary>The nameplate of a survival-mode bot, with an arrow that shows while the bot is in view.</summary>
public sealed class UIFollowNickInsanityBot : UIFollowNickNameHit
{
    [FromTemplate]
    private Node _arrow;

    [FromTemplate]
    private Image _arrowSprite;
    private Color _simpleBotColor = "#FF5454";
    private Color _bossBotColor = "#FFC931";

    public override void Init(ObjectTarget anchor)
    {
        base.Init(anchor);
        _arrowSprite.Color = _player is InsanityBotBoss ? _bossBotColor : _simpleBotColor;
    }

    public override void UpdateVisible()
    {
        base.UpdateVisible();
        _arrow.Active = !virtualPlayer.IsDead && Place();
    }
}
