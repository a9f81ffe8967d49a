namespace Grimwall;

/// The game's texts in the player's language, by key.
public static class Texts
{
    public static bool Has(string key) => false;
    public static string Get(string key) => key;
}
