/*
 * Numbers an offer's states; a default value reads as Created.
 */
namespace Halcyon.Offers;

public enum OfferState : byte
{
    Created = 0,
    Purchased = 1,
    Expired = 2,
}
