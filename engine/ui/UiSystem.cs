using System.Numerics;

namespace Engine;

/// <summary>The UI system: lays out and draws all elements and routes pointer and keyboard input to them.</summary>
public static partial class UiSystem
{
    /// <summary>
    /// The reference screen size in UI units. The UI is scaled so that the screen is at least this large.
    /// </summary>
    public const float StandardHeight = 720;
    public const float StandardWidth = 1280;

    /// <summary>Whether anything needs redrawing. While false, a frame reuses the last frame's vertices.</summary>
    internal static bool Changed = true;
    internal static bool RootsMoved;
    internal static readonly List<Rect> Unlaid = [];
    private static readonly List<Rect> Roots = [];
    private static bool _arranging;

    /// <summary>Pixels per UI unit.</summary>
    public static float Scale { get; private set; } = 1;

    /// <summary>The screen's size in UI units.</summary>
    public static Vector2 Size { get; private set; } = new(StandardWidth, StandardHeight);

    /// <summary>Plays a UI sound by name. Does nothing until a handler is set.</summary>
    public static Action<string> PlaySound = delegate { };

    internal static void Reword()
    {
        var all = new List<Rect>();
        foreach (Rect root in Roots)
            root.Node.CollectBelow(all, inactive: true);
        foreach (Rect rect in all)
            rect.Reword();
    }

    internal static void SetRoot(Rect rect, bool isRoot)
    {
        int at = Roots.IndexOf(rect);
        if (isRoot == at >= 0)
            return;
        if (isRoot)
            Roots.Add(rect);
        else
            Roots.RemoveAt(at);
        RootsMoved = true;
    }

    internal static void Arrange()
    {
        if (_arranging)
            return;
        _arranging = true;
        try
        {
            FitScreen();
            for (int i = 0; i < Unlaid.Count; i++)
                Unlaid[i].Settle(); // may grow meanwhile
            Unlaid.Clear();
            HitsChanged |= Changed;
            if (App.IsHeadless)
                Changed = false;
        }
        finally
        {
            _arranging = false;
        }
    }

    private static void FitScreen()
    {
        float scale = Math.Min(Screen.Width / StandardWidth, Screen.Height / StandardHeight);
        Vector2 size = new(Screen.Width / scale, Screen.Height / scale);
        if (scale == Scale && size == Size)
            return;
        Scale = scale;
        Size = size;
        Changed = true;
        foreach (Rect root in Roots)
            root.Place();
    }

    private static void SortRoots()
    {
        if (!RootsMoved)
            return;
        RootsMoved = false;
        Roots.RemoveAll(static r => r.Destroyed);
        Rect[] sorted = [.. Roots.OrderBy(static r => r.Canvas?.Order ?? 0)];
        Roots.Clear();
        Roots.AddRange(sorted);
    }
}
