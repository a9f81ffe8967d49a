/*
 * Tells bundle sources apart by values that don't depend on member order.
 */
namespace Grimwall;

public enum BundlesSourceType
{
    RemoteServer = 0,
    StreamingAssets = 1,
    GooglePlayDelivery = 2,
    FromEditor = 3,
}
