/*
 * Shoot has two paths: on the controlling client it casts a ray for each bullet, passes hits on as
 * damage and spends ammo, while elsewhere it only shows the shot. Init has to run first, because
 * an inaccuracy factor left at 0 would remove the scatter. SetActive puts the weapon in the bot's
 * hands and, on the controlling client, tells the others.
 */
namespace Firearm;

/// <summary>Firing for a bot: on the controlling client it shoots from its eye, with limited accuracy.</summary>
public sealed class Bot : WeaponOwner
{
    private float _botMissAccuracyMod;

    public Bot(WeaponLogic weapon)
        : base(weapon) =>
        AttackLayerMask = Layers.Mask(
            "Default",
            "Bot",
            "Player",
            "DamagableObjects",
            "LocalPlayer",
            "BotDamagableObjects"
        );

    public override void Init() => _botMissAccuracyMod = DB.Config.GetValue("BotMissAccuracyMod", 10f);

    public override void SetActive(bool state)
    {
        if (!state)
            return;
        weaponLogic.TakeInHands();
        if (weaponLogic.Player.IsMine)
            weaponLogic.Player.NetworkView.Call(
                nameof(PlayerController.EquipCloneItem),
                To.Others,
                (Slot)weaponLogic.ItemData.Slot
            );
        weaponLogic.Player.CharacterEvents.OnWeaponChange(weaponLogic);
    }

    public override void SetAnimations() =>
        weaponLogic.Player.animator.SetupData(weaponLogic.VisualData, weaponLogic.Node);

    public override void Shoot()
    {
        if (!weaponLogic.Player.IsMine)
        {
            weaponLogic.ShowShot();
            return;
        }
        weaponLogic.Player.photonSync.Shooting = true;
        weaponLogic.Player.animator.PlayShootState(2);
        // A shot with 8 bullets casts 8 rays but takes 1 round from the clip.
        for (int i = 0; i < weaponLogic.LevelData.ShotBulletsCount; i++)
            CalculateHit();
        weaponLogic.Ammo.InClip -= 1;
    }

    private void CalculateHit()
    {
        Node eye = weaponLogic.Player.PlayerCamera.Node;
        Vector3 muzzle = weaponLogic.VisualData.FirePoint.Position;
        // The random offset is added to the view direction before normalising. A StandSpreadMin of
        // 0.5 with a factor of 10 scales it by 5 times ONE_DEGREE_VECTOR_MAGNITUDE.
        Vector3 direction = Space.Normal(
            eye.Forward
                + Space.RandomInBall()
                    * (weaponLogic.LevelData.StandSpreadMin * Spread.ONE_DEGREE_VECTOR_MAGNITUDE * _botMissAccuracyMod)
        );
        // The ray starts 0.4 ahead of the eye and so passes over anything nearer. The trail is
        // drawn from the muzzle instead.
        if (
            Physics.Ray(
                eye.Position + eye.Forward * 0.4f,
                direction,
                out RayHit hit,
                WeaponLogic.ATTACK_DISTANCE,
                AttackLayerMask
            )
        )
        {
            weaponLogic.AddDamageToSend(hit);
            weaponLogic.SpawnTrail(muzzle, hit.Point, direction);
        }
        else
            weaponLogic.SpawnTrail(muzzle, muzzle + direction * WeaponLogic.TRAIL_DISTANCE, direction);
    }
}
