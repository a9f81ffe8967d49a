/*
 * Tells button requests apart; Undefined is the value of an unset field.
 */
namespace Grimwall;

public enum RequestButtonType
{
    Undefined = 0,
    Buy = 1,
    Upgrade = 2,
    Equip = 3,
}
