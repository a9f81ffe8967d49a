/*
 * Repeats two Param flags as constants with the same values, 1 and 2.
 */
namespace Dal.Transport;

public static class ParamConstants
{
    public const Param Token = Param.Token;
    public const Param UserId = Param.UserId;
}
