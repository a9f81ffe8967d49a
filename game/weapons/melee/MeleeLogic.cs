/*
 * Carries out knife strikes: swing and sound first, then a search around the blade, then damage to
 * a single enemy. Init must run before OnStart and before a strike, because it fills the fields
 * they read. HitMine only shows the own player's swing, and the harm follows when
 * Events.OnMeleeHit calls Hit; HitBot times Hit itself; HitClone shows a swing without harm. Hit
 * fills the shared _hits buffer, GetAttackedCollider picks one entry and SendDamage applies the
 * damage.
 */
namespace Grimwall;

public sealed class VisualDataMelee : Component
{
    public AudioClip? SoundShoot;
    public AudioClip? SoundHit;
}

/// <summary>A knife. One strike harms one enemy, the first one found within reach.</summary>
public sealed class MeleeLogic : Component
{
    private const float TIME_FOR_MINE_ANIMATION_HIT = 0.7f;
    private const float TIME_FOR_DAMAGE = 0.35f;
    private const float ATTACK_DISTANCE = 1.6f;

    /// <summary>Full width, degrees.</summary>
    private const float ATTACK_ANGLE = 135;
    private const int MAX_HITS = 40;

    public VisualDataMelee? VisualData { get; private set; }
    private readonly Collider[] _hits = new Collider[MAX_HITS];
    private MeleeData _modifiedData;
    private PlayerController _player;
    private VirtualPlayer _virtualPlayer;
    private CharacterAnimator _characterAnimator;
    private int _layersToHit;
    private float _damageModificator;

    public void Init(PlayerController player, MeleeData data)
    {
        _player = player;
        _virtualPlayer = player.VirtualPlayer;
        _characterAnimator = player.animator;
        _modifiedData = data;
        VisualData = Get<VisualDataMelee>();
        _layersToHit = Layers.Mask("Default", "Bot", "Player");
        // The shift turns the layer's index into its mask bit. Without it a bot's search would
        // leave out colliders on the LocalPlayer layer.
        if (_virtualPlayer.PlayerType == PlayerType.Bot)
            _layersToHit |= 1 << GameLayers.LocalPlayer;
        _damageModificator = DB.Config.GetValue("KnifeDamageModificator", 0f);
    }

    // the own player's hands say when the blade arrives
    protected override void OnStart()
    {
        if (_virtualPlayer.IsMyPlayer)
            Events.OnMeleeHit += Hit;
    }

    /// <summary>
    /// Needs no IsMyPlayer check, since removing a handler that was not added has no effect.
    /// </summary>
    protected override void OnDestroy() => Events.OnMeleeHit -= Hit;

    // ---- the swing

    public void HitMine(Action? onComplete)
    {
        // The callback is scheduled only while the node is active, so a caller can't count on
        // onComplete being run.
        _characterAnimator.PlayMeleeState();
        if (onComplete is not null && Node.ActiveInScene)
            After(TIME_FOR_MINE_ANIMATION_HIT, onComplete);
    }

    public void HitBot()
    {
        HitClone();
        _player.StartRoutine(HitLater());
    }

    private IEnumerator HitLater()
    {
        // A bot that dies during this wait does no harm, because Hit looks at IsDead first.
        yield return Yielders.WaitForSeconds(TIME_FOR_DAMAGE);
        Hit();
    }

    public void HitClone()
    {
        _characterAnimator.IsMeleeTrigger();
        PlaySound();
    }

    private void PlaySound() => _player.AudioManager.PlayLimitedSound(VisualData?.SoundShoot, 1, 1);

    // ---- the hit

    public void Hit()
    {
        if (_virtualPlayer.IsDead)
            return;
        PlaySound();
        // Only the first count entries belong to this strike, and the buffer's length caps them at
        // 40.
        int count = Physics.OverlapSphere(Node.Position, ATTACK_DISTANCE, _hits, _layersToHit);
        SendDamage(GetAttackedCollider(_hits, count));
        // Drops the references, so that the reused buffer doesn't hold on to colliders between
        // strikes.
        Array.Clear(_hits, 0, count);
    }

    public Collider? GetAttackedCollider(Collider[] colliders, int count)
    {
        // The angle is measured from the player's node, although the search is centred on the
        // knife's node.
        Node me = _player.Node;
        for (int i = 0; i < count; i++)
        {
            Vector3 way = colliders[i].Node.Position - me.Position;
            // An enemy 60 degrees off the forward direction is within the 67.5 on each side, one
            // at 70 is not. A collider at the player's own position has no direction and counts as
            // straight ahead.
            float angle = way.LengthSquared() < 1e-15f ? 0 : Space.Angle(me.Forward, way);
            if (angle < ATTACK_ANGLE / 2 && DamageColliders.IsEnemyForPlayer(colliders[i], _virtualPlayer))
                return colliders[i];
        }
        return null;
    }

    public void SendDamage(Collider? target)
    {
        if (target is null || !DamageColliders.All.TryGetValue(target, out IDamageGetter? getter))
            return;
        // No surface point is known from a sphere search, so the knife's position stands for it
        // and the normal points from the target back to the knife, not scaled to length 1.
        var hit = new RayHit
        {
            Point = Node.Position,
            Normal = Node.Position - target.Node.Position,
            Collider = target,
        };
        Bullet.HitEffect(hit, getter is DamageGetterPlayer);
        Sound.PlayAt(VisualData?.SoundHit, hit.Point, GlobalVariables.SoundsF);
        // With data from MeleeData.GetData for 100 health the damage is 60; a modificator of 0.5
        // sends 30.
        var info = new DamageInfo(
            _modifiedData.Damage * _damageModificator,
            DamageType.Melee,
            hit.Point,
            getter.TargetType,
            _virtualPlayer.Id,
            _modifiedData.ID,
            0
        );
        getter.TakeClearDamage(info, hit);
        if (_virtualPlayer.IsMyPlayer)
            StatisticEvents.OnMyPlayerDealsDamage(info);
    }
}
