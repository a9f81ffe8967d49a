namespace Grimwall;

/// <summary>
/// Base of what the services lay over the whole game: an advert, the store's sheet, the offerwall. It takes all input.
/// </summary>
public abstract class Overlay : Component
{
    private const float FADE = 0.18f;
    private static readonly List<Overlay> _open = [];

    /// <summary>The overlay opened last; null when none is open.</summary>
    public static Overlay? Top => _open.Count > 0 ? _open[^1] : null;

    protected bool IsOpen => _open.Contains(this);

    /// <summary>Makes an overlay that outlives a change of scene and is destroyed when it is dismissed.</summary>
    protected static T Open<T>(string name)
        where T : Overlay
    {
        Node node = Content.Load<Template>("UI/Overlays/" + name)!.Instantiate();
        node.Persistent = true;
        T overlay = node.Get<T>()!;
        overlay.TakeInput();
        Group group = node.Get<Group>()!;
        group.Alpha = 0;
        group.FadeTo(1, FADE);
        return overlay;
    }

    /// <summary>What the back key does.</summary>
    public abstract void BackBehaviour();

    protected void TakeInput()
    {
        _open.Add(this);
        UiSystem.Focus(null);
    }

    protected void ReleaseInput() => _open.Remove(this);

    protected void Dismiss()
    {
        if (IsOpen)
            Node.Destroy();
        ReleaseInput();
    }

    protected override void OnDestroy() => ReleaseInput();
}
