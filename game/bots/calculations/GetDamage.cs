/*
 * Picks a target from damage events instead of the timed update. Init subscribes, OnGetDamage adds
 * the attacker to a set kept between hits, and UpdateData targets the nearest one in range.
 * Attackers leave the set when they disconnect, or when UpdateData finds them no longer alive or
 * too far away. OnDestroy must undo the subscriptions, or the events would keep calling this
 * object.
 */
namespace BotLogic;

/// <summary>Makes the bot target the nearest enemy who has damaged it.</summary>
public sealed class GetDamage : Calculation
{
    [FromTemplate]
    private float _forgetDistance = 20;
    private readonly HashSet<PlayerController> _enemies = [];

    public override void Init(BotController controller, BotLogicController logicController)
    {
        base.Init(controller, logicController);
        controller.CharacterEvents.onGetDamage += OnGetDamage;
        Events.OnPlayerDisconnected += OnPlayerDisconnect;
        Events.OnBotDisconnect += OnPlayerDisconnect;
    }

    public override void OnDestroy()
    {
        controller.CharacterEvents.onGetDamage -= OnGetDamage;
        Events.OnPlayerDisconnected -= OnPlayerDisconnect;
        Events.OnBotDisconnect -= OnPlayerDisconnect;
    }

    public void OnGetDamage(DamageInfo hit)
    {
        // Damage with no living player behind it, or dealt by the bot itself, is ignored.
        if (hit.DamageDealer?.PlayerController.Alive() is not { } dealer || dealer == controller)
            return;
        // This is the latest attacker, while Target becomes the nearest, so the two can differ.
        Variables.DamageDealer.Set(dealer);
        _enemies.Add(dealer);
        UpdateData();
    }

    public void UpdateData()
    {
        PlayerController? nearest = null;
        // For 20 this is 400. An enemy at exactly 400 isn't below it, but the null test lets him
        // be chosen.
        float least = _forgetDistance * _forgetDistance;
        foreach (PlayerController enemy in _enemies)
        {
            float distance = enemy.IsAlive()
                ? Vector3.DistanceSquared(enemy.Node.Position, controller.Node.Position)
                : float.MaxValue;
            if (distance > _forgetDistance * _forgetDistance)
                _enemies.Remove(enemy); // safe here: removing from a set doesn't end its enumeration
            else if (distance < least || nearest is null)
            {
                least = distance;
                nearest = enemy;
            }
        }
        // With no attacker in range the current target stays.
        if (nearest is not null)
            Variables.Target.Set(nearest.targetableObject);
    }

    public void OnPlayerDisconnect(VirtualPlayer? player)
    {
        if (player?.PlayerController is { } character)
            _enemies.Remove(character);
    }
}
