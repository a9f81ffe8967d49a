using System.Collections;
using System.Text.Json;

namespace Grimwall;

/// The experience earned in the last battle.
public readonly record struct WindowLevelProgressionParameters(int ExperienceIncome);
