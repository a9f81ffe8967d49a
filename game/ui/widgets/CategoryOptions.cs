/*
 * Lists seven option categories, each with a fixed number.
 */
namespace Grimwall;

public enum CategoryOptions
{
    Common = 0,
    Language = 1,
    Control = 2,
    Graphics = 3,
    Sounds = 4,
    Promo = 5,
    Keys = 6,
}
