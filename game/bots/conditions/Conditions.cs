/*
 * Scores single facts about a bot's situation. Init must run before GetProbability, because it
 * stores the controllers and draws the random probabilities from the container. The yes-or-no
 * tests then return one of two probabilities: Answer only returns it, while Record also keeps it
 * in LastProbability. LowHealth returns a sliding score instead. Several tests read the variables
 * shared with the bot's calculations, and NearTarget also changes them by setting Target.
 */
namespace BotLogic;

/// <summary>
/// Holds for as long as DamageDealer is set, however long ago the damage was done.
/// </summary>
public sealed class HasDamageDealer : Condition
{
    public override float GetProbability() => Record(Variables.DamageDealer.Exists);
}

/// <summary>Always false: a bot's items are never checked.</summary>
public sealed class HasItem : Condition
{
    private static readonly string[] Strings = ["_itemsId"];
    public override string[] StringVariableNames => Strings;

    public override float GetProbability() => Record(false);
}

/// <summary>
/// Holds for a target that is merely remembered or heard; VisualDetectEnemy also asks for sight.
/// </summary>
public sealed class HasTarget : Condition
{
    public override float GetProbability() => Record(Variables.Target.Exists);
}

/// <summary>Scores higher the lower the bot's health is.</summary>
public sealed class LowHealth : Condition
{
    private const string PROBABILITY = "_probabilityFromTo";
    private static readonly string[] Ranges = [PROBABILITY];
    private float _random;

    /// <summary>
    /// Replaces the two base ranges, so the base Init finds neither name and gets default vectors;
    /// the score doesn't use them.
    /// </summary>
    public override string[] Vector2VariableNames => Ranges;

    public override void Init(
        BotController controller,
        BotLogicController logicController,
        Action action,
        ConditionContainer container
    )
    {
        base.Init(controller, logicController, action, container);
        // Drawn once, so the score changes only with health and not from call to call.
        _random = container.GetVector2Variable(PROBABILITY).RandomBetween();
    }

    /// <summary>
    /// With _random at 0.8 and 25 of 100 health the score is 0.8 * 0.75 = 0.6; at full health it is
    /// 0.
    /// </summary>
    public override float GetProbability() =>
        LastProbability = _random * (1 - controller.Health.Value / controller.Health.MaximumHP.Value);
}

/// <summary>True when the target is close. A bot that has no target takes the local player as one.</summary>
public sealed class NearTarget : Condition
{
    private static readonly string[] Floats = ["_stopDistance"];

    [FromTemplate]
    private float _stopDistance;

    public override string[] FloatVariableNames => Floats;

    public override void Init(
        BotController controller,
        BotLogicController logicController,
        Action action,
        ConditionContainer container
    )
    {
        base.Init(controller, logicController, action, container);
        // Replaces whatever target the bot has at this moment, and clears it if there is no local
        // player.
        TakeLocalPlayer();
    }

    private void TakeLocalPlayer() => Variables.Target.Set(GlobalVariables.MyPlayerController?.targetableObject);

    public override float GetProbability()
    {
        // Tried again here because the target may have been forgotten since Init; the distance
        // test below already sees the new one.
        if (Variables.TargetNode is null)
            TakeLocalPlayer();
        // Without a target even now, the pattern fails and the false probability is returned.
        return Answer(
            Variables.TargetNode is { } target
                && Vector3.DistanceSquared(target.Position, controller.Node.Position) < _stopDistance * _stopDistance
        );
    }
}

public sealed class BonusExists : Condition
{
    /// <summary>
    /// Searches anew at each call from the bot's present position; the bonus found is not kept.
    /// </summary>
    public override float GetProbability() => Answer(GoToBonus.Nearest(controller.Node.Position) is not null);
}

public sealed class HasPrimaryAmmo : Condition
{
    /// <summary>
    /// Counts the primary weapon's rounds even while another weapon is in hand; a missing inventory
    /// or primary weapon gives false.
    /// </summary>
    public override float GetProbability() =>
        Answer(controller.Inventory?.PrimaryLogic is { } weapon && weapon.Ammo.Total >= 1);
}

/// <summary>True when the bot's armour is destroyed and it has a medkit with something to mend.</summary>
public sealed class LowArmor : Condition
{
    private DamageResister _resister;

    public override void Init(
        BotController controller,
        BotLogicController logicController,
        Action action,
        ConditionContainer container
    )
    {
        base.Init(controller, logicController, action, container);
        _resister = controller.DamageResister;
    }

    public override float GetProbability() => Record(IsArmorDestroyed && HasMedkit);

    /// <summary>
    /// The maximum must be above zero, so that a bot without armour doesn't count as having lost
    /// it.
    /// </summary>
    private bool IsArmorDestroyed => _resister.Armor.Max > 0 && _resister.Destroyed;
    /// <summary>
    /// An empty slot, another kind of item or a medkit with nothing to mend fails the pattern.
    /// </summary>
    private bool HasMedkit => controller.Inventory?.GetItem(Slot.Medkit) is Equipment.Items.Medkit { IsNeeded: true };
}

/// <summary>True when the target is visible and within range.</summary>
public sealed class VisualDetectEnemy : Condition
{
    private const string MAX_DISTANCE = "_maxDistance";
    private const string BEST_DISTANCE = "_bestDistance";
    private static readonly string[] Floats = [MAX_DISTANCE, BEST_DISTANCE];
    private float _maxDistance = 200;
    private float _bestDistance = 50;

    public override string[] FloatVariableNames => Floats;

    public override void Init(
        BotController controller,
        BotLogicController logicController,
        Action action,
        ConditionContainer container
    )
    {
        base.Init(controller, logicController, action, container);
        // Overrides the default of 200 even when the container has no value: that reads as 0, and
        // no distance is below 0.
        _maxDistance = container.GetFloatVariable(MAX_DISTANCE);
        _bestDistance = container.GetFloatVariable(BEST_DISTANCE);
    }

    /// <summary>
    /// Sight is taken from the flag that the calculations set; only the distance is measured here.
    /// </summary>
    public override float GetProbability() =>
        Record(
            Variables is { TargetIsVisible: true, TargetNode: { } target }
                && Vector3.DistanceSquared(target.Position, controller.Node.Position) < _maxDistance * _maxDistance
        );
}

/// <summary>True while the bot's weapon needs loading and there are rounds for it.</summary>
public sealed class HasEmptyClip : Condition
{
    /// <summary>
    /// A reload under way is enough by itself, even with rounds in the clip. Otherwise an empty
    /// clip with 30 rounds in total gives true, and one with none left gives false.
    /// </summary>
    public override float GetProbability() =>
        Record(
            controller.WeaponController.CurrentWeapon is { } weapon
                && (weapon.Reloading || weapon.Ammo.InClip <= 0 && weapon.Ammo.Total > 0)
        );
}
