namespace Grimwall;

public interface IWeaponFactory
{
    WeaponLogic? SpawnWeapon(MainWeaponData data);
    MeleeLogic SpawnMeleeWeapon(MeleeData data);
    BaseProjectileWeaponLogic? SpawnExplosive(PlayerController player, Grenade data);
}
