/*
 * Builds read-only rows that compare a current value with the next one, as text ready for display.
 * One Create takes single numbers and the other takes lists; both use Signed for the difference
 * and carry ValueFormat along without applying it. CreateEmpty makes a row marked only by its
 * flag.
 */
using System.Globalization;

namespace Grimwall;

public enum ParameterSlotType
{
    Simple = 0,
    Big = 1,
}

public enum ParameterDifferenceType
{
    Negative = 0,
    Neutral = 1,
    Positive = 2,
}

/// <summary>One row that compares what an item does now with what it does after a change.</summary>
public sealed class ParameterData
{
    public string Key { get; private init; } = "";
    public string CurrentValue { get; private init; } = "";
    public string DifferenceValue { get; private init; } = "";
    public ParameterSlotType SlotType { get; private init; }
    public ParameterDifferenceType DifferenceType { get; private init; }

    /// <summary>The format string for the values.</summary>
    public string ValueFormat { get; private init; } = "{0}";
    public bool IsEmpty { get; private init; }

    /// <summary>
    /// The type follows the sign of the change: from 10 to 12.5 the difference is 2.5 with a plus
    /// and the type is Positive, while equal values give 0 and Neutral.
    /// </summary>
    public static ParameterData Create(
        string key,
        float current,
        float next,
        ParameterSlotType slotType = ParameterSlotType.Simple,
        string valueFormat = "{0}"
    ) =>
        new()
        {
            Key = Texts.Get(key),
            CurrentValue = current.ToString(CultureInfo.CurrentCulture),
            DifferenceValue = Signed(next - current),
            DifferenceType =
                next > current ? ParameterDifferenceType.Positive
                : next < current ? ParameterDifferenceType.Negative
                : ParameterDifferenceType.Neutral,
            SlotType = slotType,
            ValueFormat = valueFormat,
        };

    /// <summary>
    /// Values are compared by position, so next needs at least as many entries as current, or the
    /// index fails. From 10 and 20 to 12 and 15 the difference reads "+2/-5"; the signs can differ
    /// like this, so the type is Neutral.
    /// </summary>
    public static ParameterData Create(
        string key,
        IReadOnlyList<float> current,
        IReadOnlyList<float> next,
        ParameterSlotType slotType = ParameterSlotType.Simple,
        string valueFormat = "{0}"
    ) =>
        new()
        {
            Key = Texts.Get(key),
            CurrentValue = string.Join('/', current),
            DifferenceValue = string.Join('/', current.Select((value, i) => Signed(next[i] - value))),
            DifferenceType = ParameterDifferenceType.Neutral,
            SlotType = slotType,
            ValueFormat = valueFormat,
        };

    public static ParameterData CreateEmpty() => new() { IsEmpty = true };

    /// <summary>
    /// Only the plus is added by hand, since a negative number brings its own sign. G5 keeps five
    /// significant digits, which turns float noise such as 0.1000004 into 0.1.
    /// </summary>
    private static string Signed(float difference) =>
        (difference > 0 ? "+" : "") + difference.ToString("G5", CultureInfo.CurrentCulture);
}
