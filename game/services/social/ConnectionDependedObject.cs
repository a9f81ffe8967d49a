namespace Grimwall;

/// <summary>Shows one of two objects, by whether the player is signed in to the game services.</summary>
public class ConnectionDependedObject : Component
{
    [FromTemplate]
    private Node _connected;

    [FromTemplate]
    private Node _disconnected;

    public bool IsConnected { get; private set; }

    protected override void OnWake() => UpdatePanelsActivity();

    public virtual void UpdatePanelsActivity()
    {
        IsConnected = SocialService.Connected;
        _connected.Active = IsConnected;
        _disconnected.Active = !IsConnected;
    }
}
