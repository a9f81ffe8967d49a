/*
 * Shorthands that animate one property of a UI element or node. Each reads the present value as
 * its start, then gives Tween.Run a lambda that writes the blend of start and target for the eased
 * progress. The owner and the property name passed along decide which running tween the new one
 * replaces, so methods that use the same name on the same object exclude each other, while
 * different names run side by side.
 */
using System.Numerics;

namespace Engine;

public static class Tweens
{
    public static Tween MoveTo(
        this Rect rect,
        Vector2 anchored,
        float seconds,
        Ease ease = Ease.Out,
        bool realTime = false,
        float delay = 0
    )
    {
        // Read at the call and not after the delay, so a move made while the tween waits is
        // overwritten by its first step.
        Vector2 from = rect.AnchoredPosition;
        return Tween.Run(
            rect,
            "position",
            seconds,
            t => rect.AnchoredPosition = Vector2.Lerp(from, anchored, t),
            ease,
            realTime,
            delay
        );
    }

    public static Tween ResizeTo(
        this Rect rect,
        Vector2 size,
        float seconds,
        Ease ease = Ease.Out,
        bool realTime = false,
        float delay = 0
    )
    {
        Vector2 from = rect.Size;
        return Tween.Run(rect, "size", seconds, t => rect.Size = Vector2.Lerp(from, size, t), ease, realTime, delay);
    }

    public static Tween ScaleTo(
        this Node node,
        float scale,
        float seconds,
        Ease ease = Ease.Out,
        bool realTime = false,
        float delay = 0
    )
    {
        // One number serves all three axes, so a node scaled (1, 2, 1) ends up even.
        Vector3 from = node.LocalScale;
        return Tween.Run(
            node,
            "scale",
            seconds,
            t => node.LocalScale = Vector3.Lerp(from, new(scale), t),
            ease,
            realTime,
            delay
        );
    }

    public static Tween MoveLocalTo(
        this Node node,
        Vector3 position,
        float seconds,
        Ease ease = Ease.Out,
        bool realTime = false,
        float delay = 0
    )
    {
        Vector3 from = node.LocalPosition;
        // The owner is the node here but the rect in MoveTo, so the equal name "position" doesn't
        // make one replace the other.
        return Tween.Run(
            node,
            "position",
            seconds,
            t => node.LocalPosition = Vector3.Lerp(from, position, t),
            ease,
            realTime,
            delay
        );
    }

    public static Tween ColorTo(
        this Graphic graphic,
        Color color,
        float seconds,
        Ease ease = Ease.Out,
        bool realTime = false,
        float delay = 0
    )
    {
        Color from = graphic.Color;
        // Shares the name "color" with the graphic's FadeTo: whichever starts later stops the
        // other where it stands, and actions waiting in the stopped tween's Then don't run.
        return Tween.Run(
            graphic,
            "color",
            seconds,
            t => graphic.Color = Color.Mix(from, color, t),
            ease,
            realTime,
            delay
        );
    }

    /// <summary>
    /// Fades to an alpha. Runs on real time by default, so that it also works while the game is paused.
    /// </summary>
    public static Tween FadeTo(
        this Graphic graphic,
        float alpha,
        float seconds,
        Ease ease = Ease.Out,
        bool realTime = true,
        float delay = 0
    )
    {
        // Fading from 1 to 0 with Ease.Out, half the time gives a progress of 0.75 and so an alpha
        // of 0.25.
        float from = graphic.Alpha;
        return Tween.Run(
            graphic,
            "color",
            seconds,
            t => graphic.Alpha = from + (alpha - from) * t,
            ease,
            realTime,
            delay
        );
    }

    public static Tween FadeTo(
        this Group group,
        float alpha,
        float seconds,
        Ease ease = Ease.Out,
        bool realTime = true,
        float delay = 0
    )
    {
        // Only the alpha changes; Interactable and Blocks stay as they are. Once it is 0,
        // UiSystem.Collect leaves out the group's whole branch.
        float from = group.Alpha;
        return Tween.Run(group, "alpha", seconds, t => group.Alpha = from + (alpha - from) * t, ease, realTime, delay);
    }

    public static Tween FillTo(
        this Image image,
        float fill,
        float seconds,
        Ease ease = Ease.Out,
        bool realTime = false,
        float delay = 0
    )
    {
        // Starts from the fill shown now, so a bar whose target changes midway goes on from there:
        // from 0.2 to 0.8, a progress of 0.5 gives 0.5.
        float from = image.Fill;
        return Tween.Run(image, "fill", seconds, t => image.Fill = from + (fill - from) * t, ease, realTime, delay);
    }
}
