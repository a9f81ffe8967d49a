/*
 * Tells a plain offer card from one for a weapon.
 */
namespace Grimwall;

public enum OfferWidgetType
{
    Common = 0,
    Weapon = 1,
}
