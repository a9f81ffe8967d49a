namespace Grimwall;

/// <summary>The experience earned in the last battle.</summary>
public readonly record struct WindowLevelProgressionParameters(int ExperienceIncome);
