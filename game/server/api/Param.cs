namespace Dal.Transport;

/// <summary>Which values of the last sign-in travel as headers.</summary>
[Flags]
public enum Param
{
    Token = 1,
    UserId = 2,
    Store = 4,
}
