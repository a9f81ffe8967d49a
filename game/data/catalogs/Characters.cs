/*
 * Holds the characters and what the player owns of them, with lookups by name and the names and
 * parameter keys that code uses for them. Loading goes through the AllItems setter, and a refresh
 * of the owned characters also announces a change of the current one.
 */
namespace Grimwall.Scripts.DataTransfer.NadirDataModel.Catalog;

public sealed class Characters : UserCatalog<Character, UserCharacter>
{
    /// <summary>The names of the characters that code refers to.</summary>
    public static class Names
    {
        /// <summary>
        /// These strings are compared with the names in the loaded data, so the two must match
        /// exactly, including case.
        /// </summary>
        public const string Emma = "Emma";
        public const string Healer = "Healer";
        public const string Claymore = "Claymore";
        public const string Recruit = "Recruit";
        public const string Viper = "Viper";
        public const string Assault = "Assault";
        public const string Zombie = "Zombie";

        public enum NamesEnum
        {
            Emma = 1,
            Healer = 2,
            Claymore = 3,
            Recruit = 4,
            Viper = 5,
            Assault = 6,
            Zombie = 7,
        }
    }

    public static class ParameterNames
    {
        /// <summary>
        /// Keys to pass to GetParameter; a key that the character lacks reads as 0.
        /// </summary>
        public const string COMMON_ULTA_GRENADE_RADIUS = "UltaGrenadeRadius";
        public const string COMMON_ULTA_GRENADE_DAMAGE = "UltaGrenadeDamage";
        public const string COMMON_ULTA_DEVICE_HEALTH = "UltaDeviceHealth";
        public const string COMMON_ULTA_DURATION = "UltaDuration";
        public const string COMMON_ULTA_COOLDOWN = "UltaCooldown";
    }

    public override void Init(Character[]? response)
    {
        // The setter clears the table first, so a second load replaces the first instead of
        // meeting repeated ids. A null response leaves the table as it was.
        if (response is not null)
            AllItems = [.. response];
        else
            ZQDebug.LogError("Данные с сервера не пришли: Character", LogContext.DAL);
    }

    public override void RefreshUserItems(List<UserCharacter>? relations)
    {
        base.RefreshUserItems(relations);
        // Raised after the base call, so that listeners read the refreshed items.
        Events.CurrentCharacterChange();
    }

    public Character? GetCharacterByName(string characterName) => GetItemByName(characterName);

    /// <summary>A parameter of the named character; 0 if he or it is missing.</summary>
    public float GetParameter(string characterName, string key) =>
        GetCharacterByName(characterName)?.GetParameterValue(key) ?? 0;
}
