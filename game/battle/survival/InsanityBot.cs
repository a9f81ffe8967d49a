namespace Grimwall;

/// <summary>The body of a survival bot. It doesn't respawn by itself; its pool brings it back for a later wave.</summary>
public class InsanityBot : BotController
{
    private const int ANIMATION_VARIANTS = 5;

    /// <summary>Some shamble and some hurry, so that a wave strings out instead of arriving in one clump.</summary>
    private static readonly Vector2 PaceFromTo = new(0.7f, 1.25f);

    private InsanityCharacterBot? _insanityCharacter;

    /// <summary>None: a bot's armour grows with the player's level, and a wave is the same for everybody.</summary>
    protected override ArmorLevel WornArmor { get; } = new();

    protected override void Init()
    {
        base.Init();
        ChooseGait();
    }

    private void ChooseGait()
    {
        animator.SetRandomizer(Dice.Shared.Next(ANIMATION_VARIANTS));
        ((BotMovementTranslator)movement).SetWalkMod(PaceFromTo.RandomBetween());
    }

    protected override void CreateCharacter()
    {
        base.CreateCharacter();
        _insanityCharacter = character as InsanityCharacterBot;
    }

    /// <summary>The infected fight with their claws; a firearm in the hand would also set their speed.</summary>
    protected override void TakeWeapons() { }

    /// <summary>Gives the body the strength of another wave.</summary>
    public void ForceSetData(BotData data)
    {
        Data = data;
        SetBotData();
        ChooseGait();
        abilitiesController.GetAbility<InsanityMeleeAttackAbility>()?.UpdateDamage();
    }

    public void ForceRebirth() => _insanityCharacter?.ForceRebirth();
}

/// <summary>An ordinary enemy of a survival wave.</summary>
public sealed class InsanityBotCommon : InsanityBot
{
    /// <summary>An aid for building templates: takes the parts of another survival body on the same node.</summary>
    public void AutoCopyBotFields()
    {
        if (Node.Components.OfType<InsanityBot>().FirstOrDefault(other => other != this) is not { } source)
            return;
        botAim = source.botAim;
        MeleeTrigger = source.MeleeTrigger;
        aimGetters = source.aimGetters;
        ricochets = source.ricochets;
        collisionCollider = source.collisionCollider;
        capsuleCollider = source.capsuleCollider;
        ultimate = source.ultimate;
        animator = source.animator;
        materialController = source.materialController;
        characterLoader = source.characterLoader;
        rigidBody = source.rigidBody;
        photonSync = source.photonSync;
        movement = source.movement;
        WeaponController = source.WeaponController;
        PlayerCamera = source.PlayerCamera;
        objectTarget = source.objectTarget;
        weaponContainer = source.weaponContainer;
        damageGetterPlayer = source.damageGetterPlayer;
        camerasHandler = source.camerasHandler;
        Ragdoll = source.Ragdoll;
        LeaderCrown = source.LeaderCrown;
        trajectory = source.trajectory;
        targetableObject = source.targetableObject;
        damageOverTime = source.damageOverTime;
    }
}

/// <summary>A legend: tougher, strikes twice as hard and is worth twice the points.</summary>
public sealed class InsanityBotBoss : InsanityBot;
