namespace Grimwall;

/// <summary>The figures by which the shop compares weapons.</summary>
public readonly record struct WeaponShopParameters(
    float Damage,
    float Accuracy,
    float Distance,
    float FireRate,
    float Mobility,
    float Control,
    int Power
);
