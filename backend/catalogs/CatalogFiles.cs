/*
 * Turns a folder of JSON files into one CatalogsAllResponse, or refuses the whole set with a list
 * of faults. Read is the way in: it makes an instance, lets ReadAll load each file through Load,
 * and hands the result to CatalogCheck. Load parses the rows, lets a callback reshape the raw
 * JSON, and only then deserialises it. Link runs last, because it joins records from different
 * files. Faults gather in _faults instead of stopping the work, and _places remembers where each
 * record was read, so that later steps can still name the line.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Backend;

/// <summary>
/// Reads content/catalogs/: one JSON file for each kind of row, with enum names in place of numbers. Derived values
/// (ids of levels, links in both directions) are filled in here, not stored in the files.
/// </summary>
public sealed class CatalogFiles
{
    /// <summary>
    /// A property that the record type does not know is an error here, so a misspelt name is
    /// reported and not ignored. Helper properties such as "Modes", "Fits" and "Default" must
    /// therefore be taken out of the row before it is deserialised.
    /// </summary>
    private static readonly JsonSerializerOptions _rows = new(Json.Options)
    {
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        Converters = { new JsonStringEnumConverter() },
    };

    private readonly string _folder;
    /// <summary>
    /// Keyed by reference, so that two records with equal content keep their own places. Load
    /// enters the rows; Link adds the parts made from them, such as levels and reward items.
    /// </summary>
    private readonly Dictionary<object, string> _places = new(ReferenceEqualityComparer.Instance);
    private readonly List<string> _faults = [];

    private CatalogFiles(string folder) => _folder = folder;

    /// <summary>All catalogs, or an exception that names file and line of every fault.</summary>
    public static CatalogsAllResponse Read(string folder)
    {
        var files = new CatalogFiles(folder);
        CatalogsAllResponse all = files.ReadAll();
        // The check needs complete, linked data, so it runs only after a load without faults. It
        // reports through Fault into the same list, which is why the count is tested a second time
        // below.
        if (files._faults.Count == 0)
            new CatalogCheck(all, files.Fault).Run();
        if (files._faults.Count > 0)
            throw new InvalidDataException("The catalogs are refused:\n" + string.Join('\n', files._faults));
        return all;
    }

    private void Fault(object row, string text) => _faults.Add($"{_places.GetValueOrDefault(row, "?")}: {text}");

    private CatalogsAllResponse ReadAll()
    {
        // Filled as a side effect while the maps load, and used by Link afterwards.
        var modesOfMaps = new List<BattleModeMap>();
        var all = new CatalogsAllResponse
        {
            AdsRules = Load<AdsRule>("AdsRules"),
            AdsLangs = Load<AdsLang>("AdsLangs"),
            Armors = Load<Armor>("Armors", Upgradable),
            BattleMaps = Load<BattleMap>(
                "BattleMaps",
                row =>
                {
                    // A map without "Modes" adds no pairs. The ids count on over all maps: three
                    // modes on the first map and two on the second give 1 to 3 and then 4 to 5.
                    foreach (JsonNode? mode in Take(row, "Modes")?.AsArray() ?? [])
                        modesOfMaps.Add(
                            new()
                            {
                                Id = (short)(modesOfMaps.Count + 1),
                                ModeId = (short)mode!,
                                MapId = (short)row["Id"]!,
                            }
                        );
                }
            ),
            BattleModes = Load<BattleMode>("BattleModes"),
            BotArmors = Load<BotArmor>("BotArmors"),
            BotCharacters = [],
            BotRules = Load<BotRule>("BotRules"),
            Characters = Load<Character>(
                "Characters",
                row =>
                {
                    Prefab(row);
                    // The file holds the parameters as one object of names and values; the record
                    // wants a list. Ids start at the character's id times 100, so character 3 gets
                    // 300, 301 and so on, and 100 parameters fit before the next character's
                    // range. Values are cloned because a JSON node can have only one parent.
                    row["Parameters"] = new JsonArray([
                        .. row["Parameters"]!
                            .AsObject()
                            .Select(
                                (parameter, i) =>
                                    new JsonObject
                                    {
                                        ["Id"] = (short)row["Id"]! * 100 + i,
                                        ["Name"] = parameter.Key,
                                        ["Value"] = parameter.Value!.DeepClone(),
                                        ["CharacterId"] = row["Id"]!.DeepClone(),
                                    }
                            ),
                    ]);
                }
            ),
            Devices = Load<Device>(
                "Devices",
                row =>
                {
                    Prefab(row);
                    // One flag for the whole device: it is copied to the link with each weapon
                    // that the device fits.
                    bool isDefault = (bool?)Take(row, "Default") ?? false;
                    int id = (int)row["Id"]!;
                    // Each device has a range of 20 ids: device 7 with three weapons gets 140, 141
                    // and 142. "Fits" is required; without it the null reference is caught in Load
                    // and becomes a fault of this row.
                    row["Weapons"] = new JsonArray([
                        .. Take(row, "Fits")!
                            .AsArray()
                            .Select(
                                (weapon, i) =>
                                    new JsonObject
                                    {
                                        ["Id"] = id * 20 + i,
                                        ["DeviceId"] = id,
                                        ["WeaponId"] = (int)weapon!,
                                        ["IsDefault"] = isDefault,
                                    }
                            ),
                    ]);
                }
            ),
            Divisions = Load<Division>("Divisions"),
            Quests = Load<Quest>("Quests"),
            QuestBlocks = Load<QuestBlock>("QuestBlocks"),
            ContractProgresses = Load<ContractProgress>("ContractProgresses"),
            KeyValueRows = Load<KeyValueRow>("KeyValueRows"),
            MedKits = Load<MedKit>("MedKits", Consumable),
            Weapons = Load<Weapon>("Weapons", Upgradable),
            ProgressLevels = Load<ProgressLevel>("ProgressLevels"),
            BattlePlayersCounts = Load<BattlePlayersCount>("BattlePlayersCounts"),
            Grenades = Load<Grenade>("Grenades", Consumable),
            PreviewWeapons = [],
            CharacterSkins = Load<CharacterSkin>("CharacterSkins", Prefab),
            Offers = Load<Offer>("Offers"),
            InsanityRewards = Load<InsanityReward>("InsanityRewards"),
            InsanityWaveData = Load<InsanityWaveData>("InsanityWaveData"),
            Purchases = Load<Purchase>("Purchases"),
            RewardInfo = Load<Reward>(
                "Rewards",
                row => row["Type"] ??= row["LootType"] == null ? "Classic" : "LootBox"
            ),
            LootBoxRewards = [],
            Medals = Load<Medal>("Medals"),
            BattlePassStages = [],
            SenseFactors = Load<SenseFactor>("SenseFactors"),
            Nicks = Load<Nick>("Nicks"),
            Notifications = Load<Notification>("Notifications"),
        };
        // Link looks records up by id and place without testing for them, so a row that failed to
        // load could make it throw and hide the collected faults.
        if (_faults.Count == 0)
            Link(all, modesOfMaps);
        return all;
    }

    private void Link(CatalogsAllResponse all, List<BattleModeMap> modesOfMaps)
    {
        all.BattleModeMaps = modesOfMaps.ToDictionary(pair => pair.Id);
        foreach (BattleModeMap pair in modesOfMaps)
            _places[pair] = _places[all.BattleMaps[pair.MapId]];

        foreach (Weapon weapon in all.Weapons.Values)
        {
            // These are the same link objects that the devices hold, so a change to one is seen
            // from both sides.
            weapon.Devices =
            [
                .. all.Devices.Values.SelectMany(device => device.Weapons).Where(link => link.WeaponId == weapon.Id),
            ];
            // The callback gives the level its owner and name. It reads level.Number, which Number
            // sets before the call; the third level of a weapon "X" becomes "X_3".
            Number(
                weapon.Levels,
                weapon,
                (level, id) =>
                {
                    level.Id = id;
                    level.WeaponId = weapon.Id;
                    level.Name = $"{weapon.Name}_{level.Number}";
                }
            );
        }
        foreach (Armor armor in all.Armors.Values)
            Number(
                armor.Levels,
                armor,
                (level, id) =>
                {
                    level.Id = id;
                    level.ArmorId = armor.Id;
                }
            );

        foreach (Character character in all.Characters.Values)
            character.AvailableSkins = [.. all.CharacterSkins.Values.Where(skin => skin.CharacterId == character.Id)];

        foreach (InsanityWaveData wave in all.InsanityWaveData.Values)
            for (int i = 0; i < wave.InsanityWaveEnemyData.Length; i++)
            {
                // Ten ids for each wave: wave 4 numbers its enemies from 40 to 49, and 50 already
                // belongs to wave 5. The product must also fit in a short.
                wave.InsanityWaveEnemyData[i].Id = (short)(wave.Id * 10 + i);
                wave.InsanityWaveEnemyData[i].InsanityWaveDataId = wave.Id;
            }

        foreach (Reward reward in all.RewardInfo.Values)
            for (int i = 0; i < reward.RewardItems.Count; i++)
            {
                // The same scheme as for waves: the items of reward 12 are 120, 121 and so on,
                // with room for ten.
                reward.RewardItems[i].Id = (short)(reward.Id * 10 + i);
                reward.RewardItems[i].RewardId = reward.Id;
                // Items have no line of their own, so a fault in one is reported at its reward.
                _places[reward.RewardItems[i]] = _places[reward];
            }
        // The arrays hold the same item objects as RewardInfo. Changes.GiveReward looks rewards up
        // here.
        all.Rewards = all.RewardInfo.ToDictionary(pair => pair.Key, pair => pair.Value.RewardItems.ToArray());

        // the app store knows a pack by the name that it has here
        all.BillingPurchases = all.Purchases.ToDictionary(
            pair => pair.Key,
            pair => new BillingPurchase
            {
                Id = pair.Key,
                Name = pair.Value.Name,
                PurchaseId = pair.Key,
                Store = Store.GooglePlay,
            }
        );
    }

    /// <summary>Levels are numbered by their place; the ids are unique over all items of the kind.</summary>
    private void Number<T>(List<T> levels, ShopItem item, Action<T, short> identify)
        where T : IUpgradeForItem
    {
        for (int i = 0; i < levels.Count; i++)
        {
            levels[i].Number = (byte)(i + 1);
            // Item 12 at level 3 gets 1203. Ids stay apart for up to 100 levels an item, and must
            // fit in a short: item 327 can go no further than level 67, which is 32767. Catalogs
            // builds its lookup tables on these ids and would throw on a duplicate.
            identify(levels[i], (short)(item.Id * 100 + i + 1));
            _places[levels[i]] = $"{_places[item]}, level {i + 1}";
        }
    }

    private static void Prefab(JsonObject row)
    {
        // Order matters: the key is built from the prefab, which may just have come from the name.
        // "Scout" alone gives the prefab "Scout" and the key "ScoutTitle"; with the prefab
        // "Ranger" the key is "RangerTitle".
        row["Prefab"] ??= row["Name"]!.DeepClone();
        row["LocalizationKey"] ??= (string)row["Prefab"]! + "Title";
    }

    private static void Consumable(JsonObject row)
    {
        // Only the icon can be chosen in the file. The three keys below are assigned without a
        // test, so values for them in the row are overwritten.
        row["Icon"] ??= row["Name"]!.DeepClone();
        row["LocalizationKey"] = (string)row["Icon"]! + "Title";
        row["TitleLocalizationKey"] = (string)row["Icon"]! + "Title";
        row["DescriptionLocalizationKey"] = (string)row["Icon"]! + "Description";
    }

    /// <summary>A level repeats what the one before it says, unless it says otherwise.</summary>
    private static void Upgradable(JsonObject row)
    {
        Prefab(row);
        JsonArray levels = row["Levels"]!.AsArray();
        // Going upwards lets a value pass through several levels: if only the first states a
        // figure, the second copies it and the third copies it from the second. A property that is
        // present but null counts as stated and is not filled in.
        for (int i = 1; i < levels.Count; i++)
            foreach (var (name, value) in levels[i - 1]!.AsObject())
                if (!levels[i]!.AsObject().ContainsKey(name))
                    levels[i]![name] = value?.DeepClone();
    }

    /// <summary>
    /// Reads a helper property and removes it, so that the strict options do not refuse the row.
    /// The result is null both for a missing property and for one that is null.
    /// </summary>
    private static JsonNode? Take(JsonObject row, string name)
    {
        JsonNode? value = row[name];
        row.Remove(name);
        return value;
    }

    /// <summary>
    /// Reads one file into a table by id. A row that fails is noted and passed over, so one run
    /// reports the faults of all rows; a syntax error gives a single fault for the file and an
    /// empty table, because Rows parses everything before the first row is handled.
    /// </summary>
    private Dictionary<short, T> Load<T>(string file, Action<JsonObject>? prepare = null)
        where T : CatalogBase
    {
        var rows = new Dictionary<short, T>();
        string path = Path.Combine(_folder, file + ".json");
        try
        {
            foreach (var (line, row) in Rows(File.ReadAllBytes(path)))
            {
                string place = $"{file}.json({line}) {(string?)row["Name"]}".TrimEnd();
                try
                {
                    // Rows without an id are numbered by the rows accepted so far: after two of
                    // them the next gets 3. This comes before prepare, because the callbacks
                    // derive other ids from it.
                    row["Id"] ??= rows.Count + 1;
                    prepare?.Invoke(row);
                    T record = row.Deserialize<T>(_rows)!;
                    // Must come before Fault, which looks the place up.
                    _places[record] = place;
                    // Ids start at 1. Of two rows with the same id the first stays in the table.
                    if (record.Id <= 0 || !rows.TryAdd(record.Id, record))
                        Fault(record, $"id {record.Id} is taken or no id");
                }
                catch (Exception e)
                    when (e is JsonException or InvalidOperationException or NullReferenceException or FormatException)
                {
                    // The callbacks lean on this: a missing required property ends as a null
                    // reference, and a value of the wrong kind as an invalid operation.
                    _faults.Add($"{place}: {e.Message}");
                }
            }
        }
        catch (Exception e) when (e is JsonException or IOException)
        {
            _faults.Add($"{file}.json: {e.Message}");
        }
        return rows;
    }

    /// <summary>
    /// Walks the list by hand, because the reader knows the byte position from which the line
    /// number comes. The rows are collected rather than yielded, as the reader is a ref struct and
    /// cannot live across a yield.
    /// </summary>
    private static IEnumerable<(int Line, JsonObject Row)> Rows(byte[] text)
    {
        var rows = new List<(int, JsonObject)>();
        var reader = new Utf8JsonReader(
            text,
            new JsonReaderOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true }
        );
        reader.Read();
        if (reader.TokenType != JsonTokenType.StartArray)
            throw new JsonException("a list of rows is expected");
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
        {
            int line = 1 + text.AsSpan(0, (int)reader.TokenStartIndex).Count((byte)'\n');
            // Parse consumes exactly one row and leaves the reader on its last token, so the
            // loop's next Read reaches the following row or the end of the list.
            rows.Add((line, JsonNode.Parse(ref reader)!.AsObject()));
        }
        return rows;
    }
}
