namespace Grimwall;

/// <summary>Not built yet: the lobby widget that shows the player's current offers in turn.</summary>
[Dormant("Not built yet: the offers in the lobby.")]
public sealed class WidgetController : Component
{
    /// <summary>Not built yet: replacing the offers that the widget shows.</summary>
    public void ResetOffers(List<UserOffer> offers) { }
}
