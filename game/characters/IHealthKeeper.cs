namespace NetworkLogic;

/// <summary>Provides a character's health in per cent.</summary>
public interface IHealthKeeper
{
    ReactiveParameterShort HealthPercent { get; }
    ReactiveParameterShort ArmorPercent { get; }
}
