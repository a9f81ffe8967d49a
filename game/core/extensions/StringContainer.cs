/*
 * Builds one static table of texts when a component wakes, and GetDigit reads from it. Before the
 * table is filled, or for a number outside it, GetDigit logs an error and formats the number
 * afresh.
 */
using System.Globalization;

namespace Grimwall;

/// <summary>A cache of the strings of whole numbers, so that on-screen counters don't allocate.</summary>
[Dormant("No counter takes its texts from this table.")]
public sealed class StringContainer : Component
{
    private const int _countDigit = 10000;
    private static string[] _digits = [];

    protected override void OnWake() => FillDigits();

    public static void FillDigits()
    {
        // Covers both ends and zero, 20001 texts in all; later calls keep the existing table.
        if (_digits.Length == 0)
            _digits = [.. Enumerable.Range(-_countDigit, 2 * _countDigit + 1).Select(Text)];
    }

    public static string GetDigit(int number)
    {
        // The offset makes indexes start at zero: -10000 is at 0, 0 at 10000 and 10000 at 20000.
        if (number is >= -_countDigit and <= _countDigit && _digits.Length > 0)
            return _digits[number + _countDigit];
        Log.Error($"No digit {number}");
        return Text(number);
    }

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
