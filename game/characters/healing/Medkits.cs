namespace Logic.Medkits;

/// <summary>Base of the medkits' effects, which apply once the medkit is in the hand.</summary>
public abstract class BaseMedkitLogic : Component
{
    protected PlayerController player;
    protected MedKit data;
    private AnimatorController? _runtimeAnimatorController;

    public virtual void Init(PlayerController player, MedKit medkitModel)
    {
        this.player = player;
        data = medkitModel;
    }

    public virtual void SetActive(bool state)
    {
        if (!state)
            return;
        _runtimeAnimatorController ??= PrefabLoader.GetWarriorAnimatorController(
            player.CharacterModel!.Prefab,
            data,
            player.VirtualPlayer.IsMyPlayer
        );
        if (_runtimeAnimatorController is not null)
            player.animator.AnimationController = _runtimeAnimatorController;
    }

    /// <summary>True while there is something for it to mend.</summary>
    public abstract bool IsNeeded { get; }

    /// <summary>True while the character should use it soon.</summary>
    public abstract bool IsUrgent { get; }

    public abstract void Heal();

    public virtual void PlayActionSound() { }
}

/// <summary>A medkit that repairs armour instantly.</summary>
public sealed class ArmorMedkitLogic : BaseMedkitLogic
{
    private const float POINTS = 750;

    [FromTemplate]
    private AudioClip? _soundAction;

    public override bool IsNeeded => player.DamageResister.CanFix;
    public override bool IsUrgent => IsNeeded && player.DamageResister.Destroyed;

    public override void Heal() => player.DamageResister.FixPoints(POINTS);

    public override void PlayActionSound() => player.AudioManager.PlayLimitedSound(_soundAction, 1, 1);
}
