/*
 * While enabled, listens to the Resized event of its own rectangle and of the source, and both run
 * the same copy, so a change on either side brings the widths together again. OnDisable takes both
 * handlers off.
 */
namespace Grimwall;

/// <summary>Keeps its rectangle as wide as another one.</summary>
[Dormant("No window ties one width to another.")]
public sealed class CopyFromRectWidth : Component
{
    public Rect? CopyFromRect;

    protected override void OnEnable()
    {
        if (Node.Rect is { } own)
            own.Resized += Copy;
        if (CopyFromRect is { } other)
            other.Resized += Copy;
        Copy();
    }

    protected override void OnDisable()
    {
        if (Node.Rect is { } own)
            own.Resized -= Copy;
        if (CopyFromRect is { } other)
            other.Resized -= Copy;
    }

    private void Copy()
    {
        // Writing only a differing width ends the chain if the write itself raises Resized and
        // calls Copy again.
        if (Node.Rect is { } own && CopyFromRect.Alive() is { } other && other.Width != own.Width)
            own.Width = other.Width;
    }
}
