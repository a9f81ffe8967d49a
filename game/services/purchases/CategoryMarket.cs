/*
 * The market's tabs, one value for each category of goods.
 */
namespace Grimwall;

public enum CategoryMarket
{
    Offers = 0,
    Chests = 1,
    Credits = 2,
    Gold = 3,
}
