/*
 * Switches a model between animation and physics. Init hooks onto the CharacterLoader under the
 * root, whose SkinChanged then gathers the limbs of each new model and leaves them under the
 * animator. ActivateRagdoll frees the limbs and pushes the first one, or starts Drop, which lowers
 * the whole node to the ground. DeactivateRagdoll ends either state.
 */
namespace CharacterPrefabSystem;

public sealed record RagdollObjects(Body Rigidbody, Collider? Collider);

/// <summary>Turns a dead character's body into a ragdoll.</summary>
public sealed class Ragdoll : Component
{
    private const float MOST_ARM = 0.04f;

    private readonly List<RagdollObjects> _ragdollObjects = [];
    private CharacterLoader? _characterLoader;
    private Animator? _animator;
    private Routine? _drop;

    /// <summary>The quality settings allow it.</summary>
    public static bool CanWork => QualityEffectsController.IsRagdollCanWork;

    public void Init()
    {
        _characterLoader = Node.Root.GetBelow<CharacterLoader>(inactive: true);
        if (_characterLoader is null)
            return;
        _characterLoader.SkinChanged += SkinChanged;
        _characterLoader.onDestroy += Unsubscribe;
    }

    public void Unsubscribe()
    {
        _characterLoader!.SkinChanged -= SkinChanged;
        // Delegates are immutable, so the method may remove itself while onDestroy is calling it.
        _characterLoader.onDestroy = (_characterLoader.onDestroy - Unsubscribe)!;
    }

    public void SkinChanged(PlayerController player)
    {
        // The local player's living body is only a first-person model, so his limbs are taken from
        // the corpse.
        Node? model = player.VirtualPlayer.IsMyPlayer
            ? player.characterLoader.DeathBody
            : player.characterLoader.CharacterBody;
        // Cleared before the null check, so the limbs of a replaced model are not kept when the
        // new one is missing.
        _ragdollObjects.Clear();
        _animator = model?.GetBelow<Animator>(inactive: true);
        player.animator.CorpseAnimator = _animator!;
        if (model is null)
            return;
        foreach (Body limb in model.GetAllBelow<Body>(inactive: true))
        {
            _ragdollObjects.Add(new(limb, limb.Get<Collider>()));
            limb.Node.Layer = GameLayers.Ragdoll;
        }
        DeactivateRagdoll();
    }

    /// <summary>
    /// Starts the ragdoll with a push from the killer. If there is none, or no ragdoll, the body drops stiffly.
    /// </summary>
    public void ActivateRagdoll(DamageInfo killInfo)
    {
        bool canFall = _animator.IsAlive() && CanWork && _ragdollObjects.Count > 0;
        if (!canFall || killInfo.DamageDealer?.PlayerGameObject.Alive() is not { } dealer)
        {
            _drop = StartRoutine(Drop());
            return;
        }
        Switch(true);
        Body first = _ragdollObjects[0].Rigidbody;
        Vector3 place = Node.Position;
        // Pushes away from the blast, towards a point 1.5 above the node, which lifts a body hit
        // from below.
        if (killInfo.DamageType is DamageType.Explosion or DamageType.ClaymoreDOT)
            first.AddImpulse(Space.Normal(place + new Vector3(0, 1.5f, 0) - killInfo.DamagePoint) * 400);
        else if (killInfo.DamageType == DamageType.Common)
        {
            // the push begins near the middle: further out it would make the body whirl
            Vector3 arm = killInfo.DamagePoint - first.Node.Position;
            // Three times the damage, within limits: 40 gives 200, 100 gives 300 and 200 gives
            // 500.
            first.AddImpulse(
                Space.Normal(place - dealer.Position) * Math.Clamp(killInfo.damage * 3, 200, 500),
                first.Node.Position + Space.Normal(arm) * Math.Min(arm.Length(), MOST_ARM)
            );
        }
    }

    private IEnumerator Drop()
    {
        Vector3 place = Node.Position;
        // Starts one unit above the node, so that ground level with it is still hit.
        bool isOverGround = Physics.Ray(place + Vector3.UnitY, -Vector3.UnitY, out RayHit hit, mask: Layers.Map);
        float ground = isOverGround ? hit.Point.Y : CharacterPlayer.LOWER_EDGE;
        for (float speed = 0; place.Y > ground; )
        {
            // Speed counts downwards: with a gravity Y of -10 and 0.1 seconds a frame, the node
            // sinks 0.1, then 0.2, until it meets the ground.
            speed -= Physics.Gravity.Y * Clock.Delta;
            place.Y = Math.Max(place.Y - speed * Clock.Delta, ground);
            Node.Position = place;
            yield return null;
        }
    }

    public void DeactivateRagdoll()
    {
        // Stopped even without an animator, or Drop would go on moving the node.
        StopRoutine(_drop);
        if (_animator.IsAlive())
            Switch(false);
    }

    private void Switch(bool limp)
    {
        _animator!.Enabled = !limp;
        foreach ((Body limb, Collider? collider) in _ragdollObjects)
        {
            // limbs that an animation leads are none of the physics' business
            limb.IsKinematic = !limp;
            limb.Enabled = limp;
            if (collider is not null)
                collider.Enabled = limp;
        }
    }
}
