/*
 * Passes a character's state on to the parameters, states and layers of the loaded body's
 * animator. Init brings in a new animator, and the methods reach it through the Animator property,
 * which gives null once the body is gone, so that calls fall through. The corpse setters go to a
 * second animator, assigned from outside. Movement and camera values are written at once or eased
 * from the animator's current value. The ability setters compare with the present value to tell
 * callers whether anything changed.
 */
using static Grimwall.Scripts.DataTransfer.NadirDataModel.Catalog.Characters.Names;

namespace GrimwallAnimator;

/// <summary>The facade of a character's animator. Calls do nothing while no body is loaded.</summary>
public class CharacterAnimator : Component
{
    public const int COUNT_DEATHS_ANIMATIONS = 4;
    private const float MAX_WALK_SPEED = 0.1f;
    private const float DEFAULT_BELOW_SPEED = 0.9f;

    /// <summary>
    /// The parameters are addressed by hash, computed once here. The texts must match the names in
    /// the animator controllers, whose spelling is mixed: "speed" and "moveX" start small, "Walk"
    /// doesn't.
    /// </summary>
    private static readonly int _walk = Animator.Hash("Walk");
    private static readonly int _speedIsBelow = Animator.Hash("SpeedIsBelow");
    private static readonly int _speed = Animator.Hash("speed");
    private static readonly int _moveX = Animator.Hash("moveX");
    private static readonly int _moveY = Animator.Hash("moveY");
    private static readonly int _lerpMoveX = Animator.Hash("LerpMoveX");
    private static readonly int _lerpMoveY = Animator.Hash("LerpMoveY");
    private static readonly int _lerpCameraX = Animator.Hash("LerpCameraX");
    private static readonly int _lerpCameraY = Animator.Hash("LerpCameraY");
    private static readonly int _stopWalking = Animator.Hash("StopWalking");
    private static readonly int _verAimAngle = Animator.Hash("VerAimAngle");
    private static readonly int _horAimAngle = Animator.Hash("HorAimAngle");
    private static readonly int _weaponNumber = Animator.Hash("WeaponNumber");
    private static readonly int _isDead = Animator.Hash("IsDead");
    private static readonly int _randomDeath = Animator.Hash("RandomDeath");
    private static readonly int _isScope = Animator.Hash("IsScope");
    private static readonly int _shooting = Animator.Hash("shooting");
    private static readonly int _isReload = Animator.Hash("IsReload");
    private static readonly int _reload = Animator.Hash("reload");
    private static readonly int _reloadTime = Animator.Hash("ReloadTime");
    private static readonly int _isGrenade = Animator.Hash("IsGrenade");
    private static readonly int _isMelee = Animator.Hash("IsMelee");
    private static readonly int _useMedkit = Animator.Hash("UseMedkit");
    private static readonly int _ultimateStart = Animator.Hash("UltimateStart");
    private static readonly int _characterNumber = Animator.Hash("Character_Number");
    private static readonly int _hit = Animator.Hash("Hit");
    private static readonly int _currentHit = Animator.Hash("CurrentHit");
    private static readonly int _angry = Animator.Hash("Angry");
    private static readonly int _randomizer = Animator.Hash("Randomizer");
    private static readonly int _abilityIndex = Animator.Hash("AbilityIndex");
    private static readonly int _abilityChange = Animator.Hash("AbilityChange");
    private static readonly int _abilityIntData = Animator.Hash("AbilityIntData");

    /// <summary>
    /// The last values passed on. The ability setters compare with them, so a repeated value is
    /// dropped before it reaches the animator.
    /// </summary>
    private int m_AbilityIndex;
    private int m_AbilityIntData;
    private readonly float _belowSpeed = DEFAULT_BELOW_SPEED;

    public Animator? Animator
    {
        // Checked at a read rather than at loading, so a body destroyed in the meantime reads as
        // null and the callers' null checks cover both cases.
        get => field.Alive();
        private set;
    }

    /// <summary>The animator of the local player's corpse.</summary>
    public Animator? CorpseAnimator
    {
        get => field.Alive();
        set;
    }
    public IKHandler? iKHandler
    {
        get => field.Alive();
        private set;
    }

    /// <summary>Called whenever a new body is loaded.</summary>
    public void Init(Animator? animator)
    {
        // A null animator empties both properties, which turns later calls into no-ops until the
        // next body arrives.
        Animator = animator;
        iKHandler = animator?.Get<IKHandler>();
        iKHandler?.Init(animator);
    }

    // ---- moving

    /// <summary>Seen from the body: x to its right, z ahead.</summary>
    public void SetMoveAnimations(Vector3 moveVector)
    {
        if (Animator is not { } body)
            return;
        float speed = moveVector.Length();
        // The two flags overlap: at 0.5 both are true, at 0.05 just the second is, and at 1 just
        // the first.
        body.SetBool(_walk, speed > MAX_WALK_SPEED);
        body.SetBool(_speedIsBelow, speed < _belowSpeed);
        // The axes are crossed: moveX takes the movement ahead, moveY the one to the right. A step
        // right of (0.5, 0, 0) gives moveX 0 and moveY 0.5.
        body.SetFloat(_moveX, moveVector.Z);
        body.SetFloat(_moveY, moveVector.X);
        body.SetFloat(_speed, speed);
    }

    /// <summary>
    /// Eases the two blend values with the same crossed axes; the walking flags and the speed are
    /// left to SetMoveAnimations.
    /// </summary>
    public void SetLerpMoveAnimations(Vector3 moveVector, float t)
    {
        Ease(_lerpMoveX, moveVector.Z, t);
        Ease(_lerpMoveY, moveVector.X, t);
    }

    /// <summary>The turn of this frame; 1 stands for 100 degrees a second.</summary>
    public void SetLerpCameraAnimations(Vector3 rotation, float t)
    {
        // A frame without elapsed time has no turning speed, and the divisions below need a delta
        // above zero.
        if (Clock.Delta <= 0)
            return;
        // Turns degrees of a frame into a speed: 0.5 degrees in 0.01 seconds are 50 a second,
        // which gives 0.5. From 100 a second on the value stays at 1, or -1 the other way.
        Ease(_lerpCameraX, Math.Clamp(rotation.Y / Clock.Delta / 100, -1, 1), t);
        // The pitch is negated, so a turn with negative X gives a positive value.
        Ease(_lerpCameraY, Math.Clamp(-rotation.X / Clock.Delta / 100, -1, 1), t);
    }

    /// <summary>
    /// Starts from the value the animator holds, so no copy is kept here. From 0.2 toward 1 with t
    /// = 0.25 the new value is 0.4; a t of 1 or more lands on the goal, and one of 0 or less
    /// changes nothing.
    /// </summary>
    private void Ease(int parameter, float to, float t)
    {
        if (Animator is not { } body)
            return;
        float from = body.GetFloat(parameter);
        body.SetFloat(parameter, from + (to - from) * Math.Clamp(t, 0, 1));
    }

    public bool StopWalking
    {
        set => Animator?.SetBool(_stopWalking, value);
    }

    // ---- aiming and holding

    public float VerAimAngle
    {
        set => Animator?.SetFloat(_verAimAngle, value);
    }
    public bool IsScope
    {
        set => Animator?.SetBool(_isScope, value);
    }

    /// <summary>Whether a shot's recoil plays. Automatic weapons have none: HandsPointShaker kicks them.</summary>
    public bool IsShooting => Animator?.GetBool(_shooting) ?? false;
    public bool IsReload
    {
        set => Animator?.SetBool(_isReload, value);
    }

    /// <summary>The third-person reload's length in seconds. First-person arms have a clip for each weapon.</summary>
    public float ReloadTime
    {
        set => Animator?.SetFloat(_reloadTime, value);
    }

    public void ReloadTrigger() => Animator?.SetTrigger(_reload);

    /// <summary>A weapon comes into the hand.</summary>
    public void SetupData(VisualData? visualData, Node weapon)
    {
        // Without animation data or a body nothing is touched, and the weapon keeps its place in
        // the hand.
        if (visualData?.AnimationData is not { } data || Animator is not { } body)
            return;
        weapon.LocalPosition = data.WeaponPosition;
        body.SetFloat(_weaponNumber, visualData.WeaponAnimationNumber);
        body.SetFloat(_horAimAngle, data.HorAimAngle);
    }

    /// <summary>Weapons, grenades and medkits bring their own.</summary>
    public AnimatorController? AnimationController
    {
        get => Animator?.Controller;
        set
        {
            if (Animator is not { } body)
                return;
            // The controller is exchanged while the animator is off, so it doesn't run in the
            // middle of the swap. Afterwards it is on, whatever it was before.
            body.Enabled = false;
            body.Controller = value;
            body.Enabled = true;
        }
    }
    public float AnimatorSpeed
    {
        // Without a body this reads 0, the same as a stopped animator.
        get => Animator?.Speed ?? 0;
        set
        {
            if (Animator is { } body)
                body.Speed = value;
        }
    }
    public AnimatorCulling CullingMode
    {
        set
        {
            if (Animator is { } body)
                body.Culling = value;
        }
    }

    /// <summary>The length of the clip whose name contains the text; null if there is none.</summary>
    public float? TimeOfAnimationClip(string name) => FindClip(name)?.Length;

    /// <summary>
    /// Gives an empty list, not null, when there is no body or no such clip, so callers can loop
    /// over it directly.
    /// </summary>
    public IReadOnlyList<AnimationEvent> GetAnimationEvents(string name) => FindClip(name)?.Events ?? [];

    /// <summary>
    /// Takes the first clip whose name contains the text, with case respected. If several match,
    /// their order in Clips decides: "Run" would also find "RunBack", so pass a text that is
    /// distinct enough.
    /// </summary>
    private AnimationClip? FindClip(string name) => Animator?.Clips.FirstOrDefault(clip => clip.Name.Contains(name));

    // ---- what happens to him

    public bool IsDead
    {
        set => Animator?.SetBool(_isDead, value);
    }
    /// <summary>
    /// Goes to the corpse's animator, so the living body's flag stays as it is; IsDead in turn
    /// doesn't reach the corpse.
    /// </summary>
    public bool CorpseIsDead
    {
        set => CorpseAnimator?.SetBool(_isDead, value);
    }

    /// <summary>Selects the death animation.</summary>
    public float RandomDeath
    {
        set => Animator?.SetFloat(_randomDeath, value);
    }
    public float CorpseRandomDeath
    {
        set => CorpseAnimator?.SetFloat(_randomDeath, value);
    }

    public void HitTrigger() => Animator?.SetTrigger(_hit);

    public float CurrentHit
    {
        set => Animator?.SetFloat(_currentHit, value);
    }

    public void SetAngry(bool value) => Animator?.SetBool(_angry, value);

    public void SetRandomizer(float value) => Animator?.SetFloat(_randomizer, value);

    // ---- what he does

    public void ThrowCloneAnimationTrigger() => Animator?.SetTrigger(_isGrenade);

    public void IsMeleeTrigger() => Animator?.SetTrigger(_isMelee);

    public void MedkitAnimation() => Animator?.SetTrigger(_useMedkit);

    public void UltimateAnimation(string characterName)
    {
        // TryParse also accepts digits, even for numbers that the enum lacks, so IsDefined has to
        // reject those. Case doesn't matter. A wrong name is logged and leaves the animator
        // untouched.
        if (!Enum.TryParse(characterName, ignoreCase: true, out NamesEnum number) || !Enum.IsDefined(number))
        {
            ZQDebug.LogError(
                $"CharacterAnimator.UltimateAnimation: Wrong character name {characterName}",
                LogContext.Battle
            );
            return;
        }
        // The number goes in before the trigger, so that a transition started by the trigger finds
        // the right character.
        Animator?.SetFloat(_characterNumber, (float)number);
        Animator?.SetTrigger(_ultimateStart);
    }

    public void PlayShootState(int layer) => SetAnimation("Shoot", layer, 0);

    /// <summary>
    /// Uses layer 1, so the current controller needs a "Throw" state there. PlayShootState leaves
    /// the layer to its caller.
    /// </summary>
    public void PlayThrowState() => SetAnimation("Throw", 1, 0);

    public void PlayMeleeState() => SetAnimation("Melee", 1, 0);

    /// <summary>
    /// Goes to a state by its name instead of through a parameter, so the name must exist in that
    /// layer of the current controller.
    /// </summary>
    public void SetAnimation(string stateName, int layer, float time) => Animator?.Play(stateName, layer, time);

    public void SetWeight(int layer, float weight) => Animator?.SetLayerWeight(layer, weight);

    /// <summary>Back into the place of its node.</summary>
    public void ResetTransform()
    {
        if (Animator is not { } body)
            return;
        // Root motion lets a clip move the node itself, so it is switched off before the node is
        // put back; otherwise the animation could carry it away again.
        body.RootMotion = false;
        body.Node.LocalPosition = Vector3.Zero;
        body.Node.LocalRotation = Quaternion.Identity;
    }

    // ---- abilities: each tells whether it changed anything

    public virtual bool SetAbilityIndexParameter(int value)
    {
        // A repeated value returns before the change trigger is raised. Starting from 0, a call
        // with 2 gives true, a second one with 2 gives false, and so does a first call with 0.
        if (value == m_AbilityIndex)
            return false;
        // The index is written before the trigger, so a transition that the trigger starts sees
        // the new ability.
        Animator?.SetInt(_abilityIndex, value);
        SetAbilityChangeParameter(true);
        m_AbilityIndex = value;
        return true;
    }

    public virtual bool SetAbilityChangeParameter(bool value)
    {
        // Compares with the trigger's state in the animator rather than a remembered flag, since a
        // transition can use the trigger up in between. Without a body nothing changes and the
        // answer is false.
        if (Animator is not { } body || body.IsTriggerSet(_abilityChange) == value)
            return false;
        if (value)
            body.SetTrigger(_abilityChange);
        else
            body.ResetTrigger(_abilityChange);
        return true;
    }

    /// <summary>
    /// Works like the index setter but raises no change trigger, so new data alone doesn't announce
    /// another ability.
    /// </summary>
    public virtual bool SetAbilityIntDataParameter(int value)
    {
        if (value == m_AbilityIntData)
            return false;
        Animator?.SetInt(_abilityIntData, value);
        m_AbilityIntData = value;
        return true;
    }
}
