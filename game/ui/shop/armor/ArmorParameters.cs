/*
 * Shows an armour level with its capacity as text and its bars rounded, then previews the next
 * level over it. SetInfo must precede ShowNextLevel, whose change bars build on the values it
 * sets.
 */
namespace Grimwall;

/// <summary>An armour's capacity and its bars in whole numbers, for the upgrade window.</summary>
public sealed class ArmorParameters : ArmorBars
{
    [FromTemplate]
    private Label _capacity;

    [FromTemplate]
    private Label _maxCapacity;

    [FromTemplate]
    private Label _capacityNext;

    protected override float Shown(float figure) => figure.Rounded();

    public void SetInfo(ArmorLevel level, float maxCapacity)
    {
        SetCapacity(level.ArmorCapacity, maxCapacity);
        SetBars(level);
    }

    public void ShowNextLevel(ArmorLevel next)
    {
        _capacityNext.Text = $"{next.ArmorCapacity}";
        SetChangeBars(next);
    }

    private void SetCapacity(float capacity, float maximum)
    {
        _capacity.Text = $"<sprite name=\"armor\"> {capacity.Rounded()}";
        // With a maximum of zero or less the label keeps the text it had.
        if (maximum > 0)
            _maxCapacity.Text = $"MAX {maximum.Rounded()}";
    }
}
