/*
 * Turns the targets of an explosion into damage. Execute stores the explosion and whose it is,
 * then calls ApplyLogic for each target; the subclasses find the target's damage getter, build a
 * DamageInfo and apply it. GetDamageInfo, GetFalloff and Data depend on the stored explosion, so
 * Execute must have set it before they are used.
 */
namespace Grimwall;

/// <summary>
/// Base of the explosion damage, which falls off with distance. The target filters out friendly fire.
/// </summary>
public abstract class BaseExplosionDamage : Asset, IExplosionAction
{
    /// <summary>The damage falloff, from the centre (0) to the edge (1).</summary>
    [FromTemplate]
    protected Curve curve = new((0, 1), (1, 0));
    /// <summary>
    /// Set by Execute and kept until its next call, so these describe the latest explosion only.
    /// </summary>
    protected ExplosionBase explodingObject;
    protected bool isMine;

    public virtual void Execute(List<TargetHelper> affectedObjects, ExplosionBase explodedObject, bool isMine)
    {
        explodingObject = explodedObject;
        this.isMine = isMine;
        foreach (TargetHelper target in affectedObjects)
            ApplyLogic(target);
    }

    public abstract void ApplyLogic(TargetHelper target);
    public abstract DamageInfo GetDamageInfo(Node target);

    protected Grenade Data => explodingObject.Data!;

    /// <summary>
    /// With a radius of 4, a target 3 away reads the curve at 0.75. A radius of 0 reads the edge,
    /// at 1, instead of dividing by zero.
    /// </summary>
    protected float GetFalloff(Node target) =>
        curve.At(Data.Radius > 0 ? Vector3.Distance(explodingObject.Node.Position, target.Position) / Data.Radius : 1);

    /// <summary>
    /// The local client's player is named as the source, and the target's position serves as the
    /// hit point.
    /// </summary>
    protected static DamageInfo MakeInfo(float damage, DamageType type, Node target, short weaponId) =>
        new(damage, type, target.Position, GetterType.Common, Network.Client.LocalPlayer.ActorNumber, weaponId, 0);

    protected void Hurt(TargetHelper target, IDamageGetter getter, DamageInfo info)
    {
        // Asked before the damage, so that the answer can't depend on what TakeDamage changes in
        // the target.
        bool isEnemy = getter.IsEnemy();
        getter.TakeDamage(info, target.Hit);
        if (isMine && isEnemy)
            StatisticEvents.OnMyPlayerDealsDamage(info);
    }
}

public sealed class DamageAction : BaseExplosionDamage
{
    public override void ApplyLogic(TargetHelper target)
    {
        // A collider without a registered getter can't take damage and is passed over.
        if (!DamageColliders.All.TryGetValue(target.Collider, out IDamageGetter? getter))
            return;
        DamageInfo info = GetDamageInfo(target.GameObj);
        ZQDebug.Log($"Take Damage {info.damage}", LogContext.Battle);
        Hurt(target, getter, info);
    }

    /// <summary>
    /// A falloff of 0.5 and a modifier of 80 give 40.
    /// </summary>
    public override DamageInfo GetDamageInfo(Node target) =>
        MakeInfo(GetFalloff(target) * Data.DamageModifier, DamageType.Explosion, target, 0);
}

/// <summary>Explosion damage that scales with the thrower's health.</summary>
public sealed class PlayerHealthDamageAction : BaseExplosionDamage
{
    [FromTemplate]
    private DamageType _damageType = DamageType.Explosion;

    public override void ApplyLogic(TargetHelper target)
    {
        if (!DamageColliders.All.TryGetValue(target.Collider, out IDamageGetter? getter))
            return;
        DamageInfo info = GetDamageInfo(target.GameObj);
        ZQDebug.Log($"damage {info.damage} for {target.GameObj.Name}", LogContext.Battle);
        Hurt(target, getter, info);
    }

    /// <summary>
    /// Here the modifier is a share of the own player's maximum health: falloff 0.5, modifier 0.8
    /// and 200 health give 80. Without an own player the damage is 0. Unlike DamageAction it passes
    /// on the grenade's id.
    /// </summary>
    public override DamageInfo GetDamageInfo(Node target) =>
        MakeInfo(
            GetFalloff(target)
                * Data.DamageModifier
                * (GlobalVariables.MyPlayerController?.Health.MaximumHP.Value ?? 0),
            _damageType,
            target,
            Data.Id
        );
}

/// <summary>An EMP explosion, which disables its targets' ultimates.</summary>
public sealed class EMPGrenade : BaseExplosionDamage
{
    private const float MAX_DAMAGE = 500;
    private const float MIN_DAMAGE = 50;
    private const float DISABLE_DURATION = 3;
    private const float PARTICLES_DURATION = 1.5f;
    private const string EMP_PARTICLES = "Explosions/EMPEnemyParticles";

    [FromTemplate]
    private DamageType damageType = DamageType.EMP;

    public override void ApplyLogic(TargetHelper target)
    {
        if (!DamageColliders.All.TryGetValue(target.Collider, out IDamageGetter? getter))
            return;
        DamageInfo info = GetDamageInfo(target.GameObj);
        // Only a player's getter has an ultimate to disable; other targets just take the damage.
        // TakeDamage is called directly, not through Hurt, so no statistics event is raised here.
        if (getter is DamageGetterPlayer part)
            part.DisableUltimate(info, DISABLE_DURATION);
        getter.TakeDamage(info, target.Hit);
        // The damage is already dealt, so an empty answer from the pool costs only the effect.
        if (GameObjectPool.GetObjectFromPool(EMP_PARTICLES, PARTICLES_DURATION) is not { } particles)
            return;
        particles.SetParent(target.GameObj);
        // Set after the parent, so the particles sit on the target wherever the pool left them.
        particles.Position = target.GameObj.Position;
        particles.Rotation = Quaternion.Identity;
    }

    /// <summary>
    /// The clamp gives each target at least MIN_DAMAGE: a falloff of 0.5 makes 250, but 0.05 makes
    /// 25, which is raised to 50.
    /// </summary>
    public override DamageInfo GetDamageInfo(Node target) =>
        MakeInfo(Math.Clamp(GetFalloff(target) * MAX_DAMAGE, MIN_DAMAGE, MAX_DAMAGE), damageType, target, 0);
}
