using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Backend;

/// <summary>
/// The loaded catalogs: lookup tables for the routes, and the text and archive that are sent to the game.
/// </summary>
public sealed class Catalogs
{
    /// <summary>
    /// Leaves out every figure that is 0; the game reads a missing one as 0. That makes the text five times shorter, and it
    /// is read in a third of the time.
    /// </summary>
    private static readonly JsonSerializerOptions _sparse = new(Json.Options)
    {
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault,
    };

    private readonly ConcurrentDictionary<string, CatalogsZipResponse> _archives = new();
    private readonly string _text;

    public CatalogsAllResponse All { get; }
    public IReadOnlyDictionary<short, (Weapon Weapon, WeaponLevel Level)> WeaponLevels { get; }
    public IReadOnlyDictionary<short, (Armor Armor, ArmorLevel Level)> ArmorLevels { get; }
    public IReadOnlyList<ProgressLevel> Levels { get; }

    public Catalogs(string folder)
    {
        All = CatalogFiles.Read(folder);
        WeaponLevels = All
            .Weapons.Values.SelectMany(weapon => weapon.Levels, (weapon, level) => (weapon, level))
            .ToDictionary(pair => pair.level.Id);
        ArmorLevels = All
            .Armors.Values.SelectMany(armor => armor.Levels, (armor, level) => (armor, level))
            .ToDictionary(pair => pair.level.Id);
        Levels = [.. All.ProgressLevels.Values];
        _text = JsonSerializer.Serialize(All, _sparse);
    }

    /// <summary>The catalogs name the address under which a client reached the services.</summary>
    public string Text(string services) => _text.Replace("{services}", services);

    public CatalogsZipResponse Archive(string services) =>
        _archives.GetOrAdd(
            services,
            address =>
            {
                string data = Zip.CompressToString(Text(address));
                return new()
                {
                    RawData = data,
                    Hash = Convert.ToHexStringLower(SHA256.HashData(Encoding.ASCII.GetBytes(data))),
                };
            }
        );

    /// <summary>A setting that is a whole number. The catalog check makes sure that it is there.</summary>
    public int Number(string setting) => int.Parse(All.KeyValueRows.Values.First(row => row.Name == setting).Value);

    public Consumable? Consumable(short id, ConsumableType type) =>
        type == ConsumableType.Grenade ? All.Grenades.GetValueOrDefault(id) : All.MedKits.GetValueOrDefault(id);
}
