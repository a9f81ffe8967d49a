/*
 * Handles a grenade from equipping to throwing. SetActive gives the player's animator the matching
 * controller, and CreateProjectile spawns the projectile, pushes it along the aim direction and
 * announces the throw. Init must run first, since these steps read Player and Data.
 */
namespace Grimwall;

/// <summary>A held grenade, which is thrown in the view direction.</summary>
public sealed class GrenadeLogic : BaseProjectileWeaponLogic
{
    private const float THROW_POWER = 14;
    public static event Action<Grenade> OnThrowGrenade = delegate { };

    [FromTemplate]
    private AudioClip? _soundStart;

    [FromTemplate]
    private AudioClip? _soundAction;
    private ClipPlayer? _anim;
    private AnimatorController? _runtimeAnimatorController;

    public override void Init(PlayerController player, Grenade grenadeModel)
    {
        Player = player;
        Data = grenadeModel;
        _anim = Node.GetBelow<ClipPlayer>(inactive: true);
    }

    public override float GetProjectileHealth() => Player.IsAlive() ? Player.Health.MaximumHP : 0;

    public override void SetActive(bool state)
    {
        if (!state)
            return;
        // Loaded on the first equip and then kept; a null result is looked up again next time.
        _runtimeAnimatorController ??= PrefabLoader.GetWarriorAnimatorController(
            Player.CharacterModel!.Prefab,
            Data,
            Player.VirtualPlayer.IsMyPlayer
        );
        if (_runtimeAnimatorController is not null)
            Player.animator.AnimationController = _runtimeAnimatorController;
    }

    public override void PlayStartSound() => Player.AudioManager.PlayLimitedSound(_soundStart, 1, 1);

    public override void PlayActionSound() => Player.AudioManager.PlayLimitedSound(_soundAction, 1, 1);

    public override void SetToHands() => _anim?.Stop();

    public override void CreateProjectile()
    {
        if (_anim is { Clips: [var clip, ..] })
            _anim.Play(clip.Name);
        // If the hand reaches through a wall, the start is moved to 0.1 before it on the eye's
        // side, so the grenade doesn't appear behind the wall.
        Node grenade = PrefabLoader.CreateGrenadeObject(
            Data,
            Player.trajectory!.KeepOnThrowersSide(Node.Position),
            Quaternion.Identity,
            GetProjectileHealth()
        );
        if (grenade.Get<Body>() is { } body)
        {
            // Cleared before the push, so that the impulse alone decides the flight. A body of
            // mass 2 leaves at 14 / 2 = 7.
            body.Velocity = body.AngularVelocity = Vector3.Zero;
            body.AddImpulse(Player.trajectory!.pointGrenadeTrajectory.Forward * THROW_POWER);
        }
        OnThrowGrenade(Data);
    }
}
