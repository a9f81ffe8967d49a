namespace Grimwall;

/// <summary>Shows a number in the world with one renderer per digit, whose material draws the digit.</summary>
[Dormant("No scene shows a number in the world.")]
public sealed class NumberByDigits : Component
{
    private const string VALUE = "_Count";

    /// <summary>The digits' renderers, most significant first.</summary>
    [FromTemplate]
    private List<Renderer> digits = [];
    private int _value;

    public void SetNumber(int number)
    {
        if (number == _value)
            return;
        _value = number;
        for (int i = digits.Count - 1; i >= 0; i--, number /= 10)
            digits[i].Material.SetFloat(VALUE, number % 10 + 0.1f);
    }

    public void SetColor(Color color)
    {
        foreach (Renderer digit in digits)
            digit.Material.Color = color;
    }
}
