/*
 * Names three build kinds by number; an unset BuildType value is Simple.
 */
namespace Grimwall;

public enum BuildType
{
    Simple = 0,
    Insanity = 1,
    TestRange = 2,
}
