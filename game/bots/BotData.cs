namespace Grimwall.Scripts;

/// <summary>Describes a bot, so that every client can build the same one.</summary>
public class BotData(BotRule rule, short character, PlayerWeaponData weaponData, string name, int team)
{
    public BotRule Rule { get; } = rule;
    public PlayerWeaponData WeaponData { get; } = weaponData;

    /// <summary>Empty in the survival mode.</summary>
    public string Name { get; } = name;
    public int Team { get; } = team;
    public short Character { get; } = character;

    /// <summary>False if a peer has made up the character or a weapon.</summary>
    public bool IsInCatalog =>
        DB.Characters.TryGetItem(Character, out _)
        && WeaponData is { Primary.IsInCatalog: true, Secondary.IsInCatalog: true };

    public static BotData Create(BotCreationData data, bool insanity)
    {
        Character character = data.CharacterId is { } id
            ? DB.Characters.GetItem(id)!
            : DB.Characters.AllItems.FindAll(one => one.Playable).GetRandomElement();
        return new(
            data.Rule,
            character.Id,
            BotWeaponGenerator.GetRandomWeapons(data.Rule),
            insanity ? "" : BotNameGenerator.RandomName(),
            data.Team
        );
    }
}
