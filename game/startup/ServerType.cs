/*
 * Tells servers apart by byte values that don't depend on member order.
 */
namespace Grimwall;

public enum ServerType : byte
{
    First = 1,
    Second = 2,
    Third = 3,
    DeveloperA = 20,
    DeveloperB = 30,
}
