/*
 * Pairs nine bars with the figures of an armour level and fills them in two passes. SetBars draws
 * the current level, scaled to the highest parameters in the armour catalog, and SetChangeBars
 * then lays the next level's figures over it. The second pass relies on values left by the first,
 * so SetBars has to come first.
 */
namespace Grimwall;

/// <summary>Base of the panels that show an armour level as nine bars. A bar without a value is hidden.</summary>
public abstract class ArmorBars : Component
{
    [FromTemplate]
    private ProgressBarChangeWithText _capacityBar;

    [FromTemplate]
    private ProgressBarChangeWithText _speedBar;

    [FromTemplate]
    private ProgressBarChangeWithText _extraGrenadeBar;

    [FromTemplate]
    private ProgressBarChangeWithText _extraMedkitBar;

    [FromTemplate]
    private ProgressBarChangeWithText _improveExplosiveBar;

    [FromTemplate]
    private ProgressBarChangeWithText _reductionExplosiveBar;

    [FromTemplate]
    private ProgressBarChangeWithText _reductionHeadshotBar;

    [FromTemplate]
    private ProgressBarChangeWithText _replenishSpeedBar;

    [FromTemplate]
    private ProgressBarChangeWithText _improveHealthBar;

    /// <summary>
    /// Evaluated anew on each access, so it reads the bar fields as they are then. A new figure
    /// needs its bar and its selector added together here.
    /// </summary>
    private (ProgressBarChangeWithText Bar, Func<ArmorLevel, float> Figure)[] Bars =>
        [
            (_capacityBar, level => level.ArmorCapacity),
            (_speedBar, level => level.Speed),
            (_extraGrenadeBar, level => level.ExtraGrenade),
            (_extraMedkitBar, level => level.ExtraMedKit),
            (_improveExplosiveBar, level => level.ImproveExplosive),
            (_reductionExplosiveBar, level => level.ReductionExplosive),
            (_reductionHeadshotBar, level => level.ReductionHeadshot),
            (_replenishSpeedBar, level => level.ReplenishSpeed),
            (_improveHealthBar, level => level.ImproveHp),
        ];

    /// <summary>A figure as this panel shows it.</summary>
    protected virtual float Shown(float figure) => figure;

    protected void SetBars(ArmorLevel level)
    {
        ArmorLevel highest = DB.Armors.GetHighestParameters();
        foreach (var (bar, figure) in Bars)
            SetBar(bar, figure(level), figure(highest));
    }

    protected void SetChangeBars(ArmorLevel next)
    {
        foreach (var (bar, figure) in Bars)
            SetChangeBar(bar, figure(next));
    }

    private void SetBar(ProgressBarChangeWithText bar, float value, float maximum)
    {
        // The raw figure decides visibility, before Shown can round it, so 0.4 still counts as a
        // value.
        bar.Node.Active = value > 0;
        bar.SetValues(Shown(value), 0, Shown(maximum));
    }

    private void SetChangeBar(ProgressBarChangeWithText bar, float value)
    {
        // A bar hidden at the current level appears if the next level brings a figure: from 0 to 5
        // it is shown, from 0 to 0 it stays hidden.
        bar.Node.Active = bar.Value > 0 || value > 0;
        bar.SetChangeValue(Shown(value));
    }
}
