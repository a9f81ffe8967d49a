/*
 * Averages and percentages as floats. Averaging an empty array divides zero by zero and gives NaN,
 * not an exception.
 */
namespace Utils;

public static class Math
{
    public static float Average(int[] values)
    {
        int sum = 0;
        foreach (int value in values)
            sum += value;
        // The cast prevents integer division: 1 and 2 give 1.5, not 1.
        return (float)sum / values.Length;
    }

    public static float Average(float[] values)
    {
        float sum = 0;
        foreach (float value in values)
            sum += value;
        return sum / values.Length;
    }

    /// <summary>
    /// The second argument is the amount that counts as 100 percent: 5 of 20 gives 25.
    /// </summary>
    public static float ValueToPercent(float value, float hundred) => value * 100 / hundred;
}
