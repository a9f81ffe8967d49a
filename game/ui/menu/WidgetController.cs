using System.Collections;
using System.Globalization;

namespace Grimwall;

/// Not built yet: the lobby widget that shows the player's current offers in turn.
[Dormant("Not built yet: the offers in the lobby.")]
public sealed class WidgetController : Component
{
    /// Not built yet: replacing the offers that the widget shows.
    public void ResetOffers(List<UserOffer> offers) { }
}
