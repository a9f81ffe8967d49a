/*
 * Spawns a held device and carries it to the place that the player's Trajectory predicted.
 * CreateProjectile chooses the start and the rotation, then a coroutine moves the device over
 * FLIGHT seconds, with PlaceDevice setting each pose. Init must run first, and LastResult must
 * already hold the wanted prediction, because the route, the end point and the contact normal are
 * read from it.
 */
namespace Grimwall;

/// <summary>A held device that is placed at the point shown by the trajectory preview.</summary>
public class PlacebleExplosiveLogic : BaseProjectileWeaponLogic
{
    private const float FLIGHT = 0.3f;
    private const float DROP_HEIGHT = 0.06f;

    /// <summary>Turns to the surface on which it lands.</summary>
    [FromTemplate]
    private bool _stickable;

    [FromTemplate]
    private ClipPlayer? _anim;

    [FromTemplate]
    private Node? _spawnPoint;

    [FromTemplate]
    private AudioClip? _soundStart;

    [FromTemplate]
    private AudioClip? _soundAction;

    public override void Init(PlayerController player, Grenade grenadeModel)
    {
        Player = player;
        Data = grenadeModel;
    }

    /// <summary>
    /// A parameter of 0.5 and a maximum of 200 give 100; without a character model the result is 0.
    /// </summary>
    public override float GetProjectileHealth() =>
        (Player.CharacterModel?.GetParameterValue(Characters.ParameterNames.COMMON_ULTA_DEVICE_HEALTH) ?? 0)
        * Player.Health.MaximumHP;

    public override void SetActive(bool state) { }

    public override void PlayStartSound() => Player.AudioManager.PlayLimitedSound(_soundStart, 1, 1);

    public override void PlayActionSound() => Player.AudioManager.PlayLimitedSound(_soundAction, 1, 1);

    public override void SetToHands() => _anim?.Stop();

    public override void CreateProjectile()
    {
        Trajectory trajectory = Player.trajectory!;
        Node launcher = _spawnPoint.Alive() ?? trajectory.pointPlacebaleTrajectory;
        if (_anim is { Clips: [var clip, ..] })
            _anim.Play(clip.Name);
        // what is put down at his own feet doesn't fly past his eyes
        Vector3 start = trajectory.LastResult.Route is [var feet]
            ? feet
            : trajectory.KeepOnThrowersSide(launcher.Position);
        // A route of one point, as PredictSimplePosition leaves it, makes start equal to the end
        // point, so there is no arc to follow.
        Node device = PrefabLoader.CreateGrenadeObject(Data, start, launcher.Rotation, GetProjectileHealth());
        // Must follow the spawn, which gave the device the launcher's rotation. A stickable one
        // keeps that and is turned to the surface on its way.
        if (!_stickable)
            device.Forward = Player.Node.Forward;
        // the hands' own model is switched off by now
        CoroutineContainer.Start(
            MovementFromPointToPoint(
                device,
                trajectory.LastResult.LastPoint,
                _stickable ? trajectory.LastResult.FirstContactNormal : Vector3.UnitY
            )
        );
    }

    private IEnumerator MovementFromPointToPoint(Node device, Vector3 end, Vector3 endNormal)
    {
        Vector3 start = device.Position,
            startNormal = device.Up;
        // a device with a body is carried to just above its place, and falls only from there
        Body? body = device.Get<Body>();
        // Physics would pull at the device during the flight, so the body is kinematic until it
        // arrives.
        if (body is not null)
        {
            body.IsKinematic = true;
            end.Y += DROP_HEIGHT;
        }
        // Progress grows by time, not by frames: at 0.12 s a frame it runs 0.4, 0.8, 1.2, and
        // Math.Min holds the last at 1 so the device doesn't overshoot. The device may be
        // destroyed between frames, hence the check in each round.
        for (float way = 0; way < 1 && device.IsAlive(); )
        {
            way += Clock.Delta / FLIGHT;
            PlaceDevice(
                device,
                Vector3.Lerp(start, end, Math.Min(way, 1)),
                Vector3.Lerp(startNormal, endNormal, Math.Min(way, 1))
            );
            yield return null;
        }
        // The loop also ends when the device is gone, and then it must not be touched.
        if (!device.IsAlive())
            yield break;
        PlaceDevice(device, end, endNormal);
        if (!body.IsAlive())
            yield break;
        // Hands the device back to physics at rest, so that it only drops the last DROP_HEIGHT.
        body.IsKinematic = false;
        body.Velocity = Vector3.Zero;
    }

    private void PlaceDevice(Node device, Vector3 position, Vector3 up)
    {
        // A vector that fails its check leaves that part of the pose as it was. Up is kept from
        // devices that don't stick, which got their direction from the player.
        if (position.IsValidAndValuable())
            device.Position = position;
        if (_stickable && up.IsValidAndValuable())
            device.Up = up;
    }
}

/// <summary>
/// Adds nothing to its base, so changes to the placement there apply to it too.
/// </summary>
public sealed class ForceShieldInHands : PlacebleExplosiveLogic;
