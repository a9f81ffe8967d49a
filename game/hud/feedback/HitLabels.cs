/*
 * Shows damage as numbers that pop up, drift and vanish. HitLabelController takes the next label
 * from a fixed set and fills in its colour and text. HitLabel begins its animation in OnEnable, so
 * activating the node sets it off, and the node is deactivated again when the time is up.
 */
using System.Globalization;

namespace Grimwall;

/// <summary>Shows floating damage numbers over the character that was hit.</summary>
public sealed class HitLabelController : Component
{
    private static readonly Color Critical = new(1, 235 / 255f, 4 / 255f);

    /// <summary>Its children are the labels, reused in turn.</summary>
    [FromTemplate]
    private Node _pool;

    public void Show(DamageInfo damageInfo)
    {
        // The first child is the one used longest ago, and moving it to the end keeps that order.
        // The pool needs at least one child.
        Node label = _pool.Children[0];
        label.MoveToEnd();
        label.LocalScale = Vector3.Zero;
        label.Active = true;
        Label text = label.Get<Label>()!;
        text.Color = damageInfo.isCritical ? Critical : Color.White;
        // The cast cuts off the fraction: 12.9 is shown as 12.
        text.Text = ((int)(float)damageInfo.damage).ToString(CultureInfo.InvariantCulture);
    }
}

/// <summary>Animates one damage number: it pops up, rises and fades out.</summary>
public sealed class HitLabel : Component
{
    private const float TIME = 0.55f;
    private const float RISE = 34;
    private const float SPREAD = 40;

    protected override void OnEnable()
    {
        Label label = Get<Label>()!;
        // A sideways drift between -20 and 20, so that numbers in quick succession spread out.
        float side = (Dice.Shared.NextSingle() - 0.5f) * SPREAD;
        Tween.Run(
            this,
            "show",
            TIME,
            t =>
            {
                label.AnchoredPosition = new(side * t, RISE * Tween.Curve(Ease.Out, t));
                // Grows from 0 to about 1.18 at a sixth of the time, then settles to 1 by a third.
                float size = Math.Min(1, t * 6) * (1.35f - 0.35f * Math.Min(1, t * 3));
                Node.LocalScale = new(size, size, 1);
                // Stays opaque for two thirds of the time, then falls to 0 at the end.
                label.Alpha = Math.Min(1, (1 - t) * 3);
            },
            Ease.Linear,
            realTime: true
        );
        // Uses real time as the tween does, so both end together even when game time is slowed.
        CoroutineContainer.DelayRealtimeAction(TIME, () => Node.Active = false, this);
    }
}
