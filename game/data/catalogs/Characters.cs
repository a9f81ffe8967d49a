namespace Grimwall.Scripts.DataTransfer.NadirDataModel.Catalog
{
    public sealed class Characters : UserCatalog<Character, UserCharacter>
    {
        /// The names of the characters that code refers to.
        public static class Names
        {
            public const string Emma = "Emma";
            public const string Healer = "Healer";
            public const string Claymore = "Claymore";
            public const string Recruit = "Recruit";
            public const string Viper = "Viper";
            public const string Assault = "Assault";
            public const string Zombie = "Zombie";

            public enum NamesEnum { Emma = 1, Healer = 2, Claymore = 3, Recruit = 4, Viper = 5, Assault = 6, Zombie = 7 }
        }

        public static class ParameterNames
        {
            public const string COMMON_ULTA_GRENADE_RADIUS = "UltaGrenadeRadius";
            public const string COMMON_ULTA_GRENADE_DAMAGE = "UltaGrenadeDamage";
            public const string COMMON_ULTA_DEVICE_HEALTH = "UltaDeviceHealth";
            public const string COMMON_ULTA_DURATION = "UltaDuration";
            public const string COMMON_ULTA_COOLDOWN = "UltaCooldown";
        }

        public override void Init(Character[]? response)
        {
            if (response is not null) AllItems = [.. response];
            else ZQDebug.LogError("Данные с сервера не пришли: Character", LogContext.DAL);
        }

        public override void RefreshUserItems(List<UserCharacter>? relations)
        {
            base.RefreshUserItems(relations);
            Events.CurrentCharacterChange();
        }

        public Character? GetCharacterByName(string characterName) => GetItemByName(characterName);
    }

    public enum CharacterPart { Body = 0, Head = 1, Arms = 2 }

    public static partial class Extensions
    {
        /// The value of a character's parameter; 0 when it has no such parameter.
        public static float GetParameterValue(this Character character, string parameterKey) =>
            character.Parameters.Find(parameter => parameter.Name == parameterKey)?.Value ?? 0;
    }
}

namespace Grimwall.Scripts.DataTransfer.NadirDataModel
{
    public sealed class CharacterSkins : BaseCatalog<CharacterSkin>
    {
        public CharacterSkin? GetEquippedOrDefaultSkin(short characterId, SkinSlot slot) =>
            DB.Characters.GetItem(characterId)?.AvailableSkins.Find(skin => skin.Default && skin.Slot == slot);

        /// Picks a random head and body skin unlocked at that level, for a bot.
        public (CharacterSkin Head, CharacterSkin Body) GetRandomSkins(short characterId, int level)
        {
            List<CharacterSkin> skins = DB.Characters.GetItem(characterId)!.AvailableSkins.FindAll(skin => skin.UnlockLevel <= level);
            return (Draw(SkinSlot.Head), Draw(SkinSlot.Body));

            CharacterSkin Draw(SkinSlot slot)
            {
                List<CharacterSkin> fitting = skins.FindAll(skin => skin.Slot == slot);
                return fitting[Random.Shared.Next(fitting.Count)];
            }
        }
    }
}
