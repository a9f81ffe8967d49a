/*
 * Passes a click on to the advertising viewer, which shows the offerwall.
 */
namespace Grimwall;

public sealed class OfferwallButton : Component
{
    public void OnItemClick() => AdvertisingViewer.Instance.ShowOfferwall();
}
