/*
 * Sorts adverts into three kinds, which adapters check for support.
 */
namespace Grimwall;

public enum AdType
{
    Rewarded = 0,
    Skippable = 1,
    Offerwall = 2,
}
