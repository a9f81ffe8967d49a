using System.Numerics;

namespace NetworkLogic;

/// Provides a character's health in per cent.
public interface IHealthKeeper
{
    ReactiveParameterShort HealthPercent { get; }
    ReactiveParameterShort ArmorPercent { get; }
}
