namespace Grimwall;

/// <summary>Which parts of the menu's header are visible with a window.</summary>
public enum HeaderType
{
    NO_HEADER = 0,
    ONLY_BACK = 1,
    FULL = 2,
    BACK_AND_CURRENCY = 3,
}
