namespace Grimwall;

/// <summary>What a collision box is made of: it selects footsteps and impacts.</summary>
public static class Surfaces
{
    public const string Concrete = "Concrete";
    public const string Metal = "Metal";
    public const string Wood = "Wood";
    public const string Sand = "Sand";

    /// <summary>Metal with gaps, such as an open stair: a bullet hole on its box would hang in the air.</summary>
    public const string Bars = "Bars";

    /// <summary>An unseen wall that stops people but not shots.</summary>
    public const string Air = "Air";
}
