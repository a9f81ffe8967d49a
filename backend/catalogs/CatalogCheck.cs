/*
 * Goes through the loaded catalogs section by section and hands each broken rule to the fault
 * callback, along with the row at fault. Run calls the sections; these state their rules through
 * Expect for a single row, Need for a row that must exist somewhere and Unique for names. A broken
 * rule doesn't end the check by itself, so one run can report many faults, unless the callback
 * throws. Several rules protect lookups that the routes make without a check of their own, such as
 * the next quest.
 */
using System.Text.Json;

namespace Backend;

/// <summary>
/// Validates the catalogs against the game's assumptions. The services don't start with a faulty set.
/// </summary>
public sealed class CatalogCheck(CatalogsAllResponse all, Action<object, string> fault)
{
    /// <summary>
    /// Settings looks for these names in KeyValueRows by exact spelling and wants a value that
    /// isn't empty. The first three are read by the store and the offerwall, so a setting that a
    /// route newly depends on belongs here too.
    /// </summary>
    private static readonly string[] _settings =
    [
        "VouchersAtStart",
        "VouchersPerDay",
        "OfferwallTaskGold",
        "SensitivityModifier",
        "SensitivityScopeModifier",
        "SenseCoeffVertical",
        "SenseCoeffHorizontal",
        "ForwardSpeed",
        "SidewaysSpeed",
        "BackwardsSpeed",
        "RunModificator",
        "BattleRespawnSeconds",
        "LockRoomSeconds",
        "ThresholdLowHP",
        "KnifeDamageModificator",
        "BotMissAccuracyMod",
        "BattleScoreBonusForWin",
        "BotsOnlyBattles",
        "InsanityBotForwardSpeed",
        "InsanityBotDamageModificator",
        "InsanityAmoBonusProbability",
        "OfflineModeEnabled",
        "AssetBundlesURL",
        "PopupTapjoyX2Frequency",
        "AnalFirstMatchesCount",
        "AnalEventableMatchesCount",
    ];

    /// <summary>
    /// The count serves as the highest level because Levels demands numbers from 1 without a gap:
    /// 30 rows mean level 30.
    /// </summary>
    private int TopLevel => all.ProgressLevels.Count;

    /// <summary>
    /// The sections leave no state for one another, so their order merely sets the order of the
    /// reports.
    /// </summary>
    public void Run()
    {
        Levels();
        Battles();
        Bots();
        Characters();
        Weapons();
        Devices();
        Armour();
        Consumables();
        Rewards();
        Shop();
        Quests();
        Survival();
        Settings();
    }

    private void Levels()
    {
        // Holds the row before the current one, so the rows must lie in the catalog in order of
        // level. For the first row it is null, and the defaults then ask for number 1 and at least
        // 1 health. Rows 1, 2, 4 give a fault at 4, since 2 + 1 is 3.
        ProgressLevel? before = null;
        foreach (ProgressLevel level in all.ProgressLevels.Values)
        {
            Expect(level, level.Number == (before?.Number ?? 0) + 1, "levels are numbered from 1 without a gap");
            // The first level must cost exactly 0 and each later one strictly more: 0, 100, 100
            // gives a fault at the third row. Health, below, may stay equal.
            Expect(
                level,
                before == null ? level.Experience == 0 : level.Experience > before.Experience,
                "experience starts at 0 and rises"
            );
            Expect(level, level.Hp >= (before?.Hp ?? 1), "health never falls from level to level");
            Expect(
                level,
                level is { BotRunMod: > 0, BotToPlayerDamageMod: > 0, BotTimeToMiss: >= 0, SpreadMissReduce: >= 0 },
                "a figure for bots is missing"
            );
            Expect(level, all.Rewards.ContainsKey(level.RewardId), $"there is no reward {level.RewardId}");
            before = level;
        }
        Need(all.Divisions.Values, division => division.Points == 0, "a division that starts at 0 points");
        // The numeric value of DontLeavePoint is the upper end of the loop, and each id up to it
        // needs a medal. Medals with higher ids may exist but aren't demanded.
        for (short id = 1; id <= (short)MedalType.DontLeavePoint; id++)
            Need(all.Medals.Values, medal => medal.Id == id, $"medal {id}, {(MedalType)id}");
        Unique(all.Medals.Values, medal => medal.Icon);
        // Names are put together from two halves, told apart by Part, while OnlyBot marks whole
        // ones. Halves reserved for bots don't satisfy the first two rules.
        Need(all.Nicks.Values, nick => nick is { Part: false, OnlyBot: false }, "a first half of a name");
        Need(all.Nicks.Values, nick => nick is { Part: true, OnlyBot: false }, "a second half of a name");
        Need(all.Nicks.Values, nick => nick.OnlyBot, "a whole name");
    }

    private void Battles()
    {
        foreach (BattleMode mode in all.BattleModes.Values)
        {
            // The pattern compares enum values by number, so a new mode type has to lie between
            // these two ends or the range must change with it.
            Expect(
                mode,
                mode.Type is >= BattleModeType.KillConfirm and <= BattleModeType.Insanity,
                $"the game has no battles of mode {mode.Id}"
            );
            Expect(
                mode,
                mode.Duration > TimeSpan.Zero && mode.MaxPlayers > 0 && mode.UnlockLevel > 0,
                "Duration, MaxPlayers or UnlockLevel is missing"
            );
            Expect(mode, mode.TitleLocalizationKey != null && mode.TargetLocalizationKey != null, "a text is missing");
            // Each mode type is judged by the figure that belongs to it: kills, points or
            // captures. Insanity also has to stay out of the random draw, so its rule fails if
            // AvailableInRandom is true. Types without an arm of their own pass.
            Expect(
                mode,
                mode.Type switch
                {
                    BattleModeType.TeamClassic or BattleModeType.TeamStandard or BattleModeType.TeamLastStand =>
                        mode.KillCount > 0,
                    BattleModeType.Mayhem or BattleModeType.KillConfirm or BattleModeType.KingOfHill => mode.PointCount
                        > 0,
                    BattleModeType.PointCapture => mode.PointCapture > 0,
                    BattleModeType.Insanity => mode
                        is {
                            TimeForAds: > 0,
                            PointsCommon: > 0,
                            PointsMelee: > 0,
                            PointsHead: > 0,
                            AvailableInRandom: false
                        },
                    _ => true,
                },
                "the figure that decides this mode is missing"
            );
            Expect(mode, all.BattleModeMaps.Values.Any(pair => pair.ModeId == mode.Id), "no map serves this mode");
        }
        // This rule and the next ask for one team mode and one free-for-all, both open at level 1.
        // A mode that unlocks at level 2 or is left out of the random draw doesn't count.
        Need(
            all.BattleModes.Values,
            mode => mode is { IsCommandMode: true, AvailableInRandom: true, UnlockLevel: 1 },
            "a team mode for everybody"
        );
        Need(
            all.BattleModes.Values,
            mode => mode is { IsCommandMode: false, AvailableInRandom: true, UnlockLevel: 1 },
            "a free-for-all mode for everybody"
        );
        Need(
            all.BattleModes.Values,
            mode => mode.Type == BattleModeType.TeamClassic,
            "mode 6, which the game falls back on"
        );
        // MaxPlayers must be exactly 10, so a larger map doesn't help, nor does one whose weight
        // is 0.
        Need(
            all.BattleMaps.Values,
            map => map is { Weight: > 0, MaxPlayers: 10 },
            "a map for ten players that can be drawn"
        );
        // The link is tested from both ends: above, each mode must occur in a pair, and here each
        // pair must name a known mode.
        foreach (BattleModeMap pair in all.BattleModeMaps.Values)
            Expect(pair, all.BattleModes.ContainsKey(pair.ModeId), $"there is no mode {pair.ModeId}");
        Need(all.BattlePlayersCounts.Values, row => row.RealPlayersEnemy == 0, "a first battle against bots");
    }

    private void Bots()
    {
        foreach (BotRule rule in all.BotRules.Values)
            Expect(
                rule,
                rule is { HealthMod: > 0, DamageMod: > 0, FovMod: > 0, RangeMod: > 0, RotationSpeed: > 0 },
                "a figure is missing"
            );
        // Allies and enemies are looked up apart, so a rule for one doesn't cover the other. A
        // rule for PlayerLevel 0 or 1 counts; one that starts at level 5 would leave beginners
        // without a bot.
        foreach (bool friendly in (bool[])[true, false])
            Need(
                all.BotRules.Values,
                rule => rule.PlayerLevel <= 1 && rule.IsFriendly == friendly,
                friendly ? "an ally for beginners" : "an enemy for beginners"
            );
        // The match is exact, with no falling back on a lower level: with 30 levels, rows for 1 to
        // 29 still give one fault.
        for (int level = 1; level <= TopLevel; level++)
            Need(all.BotArmors.Values, row => row.PlayerLevel == level, $"the armour of bots at level {level}");
        // An unknown armour and a missing level both end in null, so one comparison covers both
        // cases.
        foreach (BotArmor row in all.BotArmors.Values)
            Expect(
                row,
                all.Armors.GetValueOrDefault(row.ArmorId)?.GetLevel(row.LevelNumber) != null,
                $"there is no armour {row.ArmorId} of level {row.LevelNumber}"
            );
    }

    private void Characters()
    {
        // The names are compared letter by letter, and a character that exists but isn't playable
        // doesn't count.
        foreach (string name in (string[])["Recruit", "Assault", "Emma", "Healer", "Claymore", "Viper"])
            Need(all.Characters.Values, character => character.Name == name && character.Playable, $"character {name}");
        Need(
            all.Characters.Values,
            character => character is { Id: 7, Playable: false },
            "character 7, the enemy of the survival mode"
        );
        foreach (Character character in all.Characters.Values)
        {
            Priced(character, character);
            // Head and body each need their own default skin at UnlockLevel 0. A default skin that
            // unlocks at level 1 doesn't satisfy this.
            foreach (SkinSlot slot in (SkinSlot[])[SkinSlot.Head, SkinSlot.Body])
                Expect(
                    character,
                    character.AvailableSkins.Any(skin =>
                        skin.Slot == slot && skin is { Default: true, UnlockLevel: 0 }
                    ),
                    $"no {slot} skin to start with"
                );
            // Characters that nobody can play pass at once. For the others both parameters must be
            // there, since && binds more tightly than ||.
            Expect(
                character,
                !character.Playable
                    || HasParameter(character, "UltaCooldown") && HasParameter(character, "UltaDuration"),
                "UltaCooldown or UltaDuration is missing"
            );
        }
        foreach (CharacterSkin skin in all.CharacterSkins.Values)
        {
            Priced(skin, skin);
            Expect(skin, all.Characters.ContainsKey(skin.CharacterId), $"there is no character {skin.CharacterId}");
        }
    }

    /// <summary>
    /// A parameter that is present with the value 0 counts as missing, so the caller's message
    /// covers both cases.
    /// </summary>
    private static bool HasParameter(Character character, string name)
    {
        foreach (CharacterParameter parameter in character.Parameters)
            if (parameter.Name == name && parameter.Value > 0)
                return true;
        return false;
    }

    private void Weapons()
    {
        Need(
            all.Weapons.Values,
            weapon => weapon is { Name: "Weapon_1", Slot: SlotType.WeaponPrimary },
            "Weapon_1, the first rifle"
        );
        // Id and name must belong to the same row; a Weapon_7 under another id gives a fault.
        Need(
            all.Weapons.Values,
            weapon => weapon is { Id: 7, Name: "Weapon_7", Slot: SlotType.WeaponPrimary },
            "Weapon_7, which bots fall back on"
        );
        Need(
            all.Weapons.Values,
            weapon => weapon is { Id: 18, Slot: SlotType.WeaponSecondary },
            "weapon 18, the pistol that bots fall back on"
        );
        Unique(all.Weapons.Values, weapon => weapon.Name);
        foreach (Weapon weapon in all.Weapons.Values)
        {
            // Pistols go in the secondary slot and all other types in the primary one. A rifle
            // marked as secondary fails just as a pistol marked as primary does.
            Expect(
                weapon,
                weapon.Slot == (weapon.Type == WeaponType.Pistol ? SlotType.WeaponSecondary : SlotType.WeaponPrimary),
                "the slot doesn't suit the type"
            );
            // The weapon repeats the unlock level of its first level. As Rising demands ascending
            // levels, that is also the lowest, so the two must be changed together.
            Expect(
                weapon,
                weapon.Levels.Count > 0 && weapon.Levels[0].UnlockLevel == weapon.UnlockLevel,
                "UnlockLevel must be that of the first level"
            );
            // A weapon needs at least one attachment for each of these four slots. The slot is
            // read from the device that the link names, not from the link.
            foreach (
                WeaponDeviceSlot slot in (WeaponDeviceSlot[])
                    [
                        WeaponDeviceSlot.MuzzleBrake,
                        WeaponDeviceSlot.TargetIndicator,
                        WeaponDeviceSlot.Sight,
                        WeaponDeviceSlot.Skin,
                    ]
            )
                Expect(
                    weapon,
                    weapon.Devices.Any(link => all.Devices[link.DeviceId].Slot == slot),
                    $"no {slot} fits it"
                );
            Rising(weapon.Levels);
            foreach (WeaponLevel level in weapon.Levels)
                Weapon(weapon, level);
        }
        // bots carry what four levels up to the player's unlock, but no shotguns nor sniper rifles; without any they
        // would take Weapon_7 at its best
        for (int top = 1; top <= TopLevel; top++)
            foreach (SlotType slot in (SlotType[])[SlotType.WeaponPrimary, SlotType.WeaponSecondary])
                Expect(
                    all.ProgressLevels.Values.ElementAt(top - 1),
                    all.Weapons.Values.Any(weapon => weapon.Slot == slot && SuitsBots(weapon, top)),
                    $"bots find no {slot} for this level"
                );
    }

    /// <summary>
    /// Any single level of the weapon is enough. For player level 10 it must unlock from 6 to 10: a
    /// weapon with levels at 3 and 8 suits, one with levels at 5 and 11 doesn't.
    /// </summary>
    private static bool SuitsBots(Weapon weapon, int playerLevel) =>
        weapon.Type is not (WeaponType.Shotgun or WeaponType.SniperRifle)
        && weapon.Levels.Any(level => level.UnlockLevel <= playerLevel && level.UnlockLevel >= playerLevel - 4);

    /// <summary>
    /// Checks one level of a weapon. The weapon itself is needed too, because its type, burst mode
    /// and attachments decide which rules apply.
    /// </summary>
    private void Weapon(Weapon weapon, WeaponLevel level)
    {
        Priced(level, level);
        // The two multipliers start at 1, which leaves damage and view unchanged; a smaller value
        // would weaken a head shot or shrink the view. The other figures need only be above 0.
        bool hasShotFigures =
            level is
            {
                ShotBulletsCount: > 0,
                AmmoInClip: > 0,
                FireRate: > 0,
                Distance: > 0,
                HeadShotModificator: >= 1,
                Magnification: >= 1,
                Power: > 0
            };
        // The ammunition carried must fill at least one clip: a clip of 30 with AmmoMax 20 gives a
        // fault, while 30 with 30 passes.
        Expect(
            level,
            hasShotFigures && level.AmmoMax >= level.AmmoInClip,
            "it couldn't fire: a figure for shots or ammunition is missing"
        );
        bool hasNearDamage = level is { Damage0: > 0, Damage10: > 0, Damage20: > 0, Damage30: > 0 };
        // A shotgun may have no damage at the farthest step; for other types Damage40 must be
        // above 0 as well.
        Expect(level, hasNearDamage && (level.Damage40 > 0 || weapon.Type == WeaponType.Shotgun), "damage is missing");
        Expect(
            level,
            level is { Run: > 0, SideRun: > 0, BackRun: > 0, Sprint: > 0, AdsRun: > 0 },
            "nobody could walk with it: a speed is missing"
        );
        Expect(
            level,
            level
                is {
                    FirstRise: > 0,
                    Rise: > 0,
                    Drop: > 0,
                    AdsTime: > 0,
                    AdsOutTime: > 0,
                    SprintOut: > 0,
                    ReloadEmpty: > 0
                },
            "a time is missing"
        );
        // Weapons without a burst mode pass whatever these figures are. With one, a burst of a
        // single shot is refused, so ShotsPerBurst starts at 2.
        Expect(
            level,
            !weapon.HasBurstMode || level is { ShotsPerBurst: > 1, Burst: > 0 },
            "a burst needs ShotsPerBurst and Burst"
        );
        // An average is 0 exactly when the sum is, so the sum is tested: a pitch from -2 to 2
        // fails, one from -1 to 2 passes.
        Expect(
            level,
            level.PitchMin + level.PitchMax != 0 && level.YawMin + level.YawMax != 0,
            "the averages of pitch and yaw must not be 0"
        );
        // the shop divides by these differences, with every set of attachments
        float most = level.StandSpreadMin * Factor(weapon, Math.Max, device => device.StandSpreadMin);
        // Compares the widest StandSpreadMin with the narrowest value of the other spread, each
        // taken over the attachments by itself. For a minimum of 1, a maximum of 1.3 and one slot
        // whose devices have factors 1.2 and 0.9 for both, 1.2 is compared with 1.17 and fails.
        // The two extremes may come from different devices in one slot, so the rule is stricter
        // than a real set needs.
        bool StaysAbove(float spread, Func<Device, float> factor) => most < spread * Factor(weapon, Math.Min, factor);
        // StandSpreadMin must be positive, or the products below would prove nothing. AdsSpread
        // has no partner to stay above and is just tested for being there.
        bool spreadsAreOrdered =
            level is { StandSpreadMin: > 0, AdsSpread: > 0 }
            && StaysAbove(level.StandSpreadMax, device => device.StandSpreadMax)
            && StaysAbove(level.RunSpreadMin, device => device.RunSpreadMin);
        Expect(
            level,
            spreadsAreOrdered,
            "StandSpreadMax and RunSpreadMin must stay above StandSpreadMin, with attachments too"
        );
    }

    /// <summary>
    /// The strongest effect that one attachment in each slot can have together; an empty slot counts 1.
    /// </summary>
    private float Factor(Weapon weapon, Func<float, float, float> extreme, Func<Device, float> factor) =>
        weapon
            .Devices.Select(link => all.Devices[link.DeviceId])
            .GroupBy(device => device.Slot)
            .Aggregate(1f, (product, slot) => product * slot.Select(factor).Aggregate(1f, extreme));

    private void Devices()
    {
        Need(
            all.Devices.Values,
            device => device is { Name: "Laser_1", Slot: WeaponDeviceSlot.TargetIndicator },
            "Laser_1"
        );
        Need(all.Devices.Values, device => device.Name == "Weapon_7_Skin_5", "Weapon_7_Skin_5");
        Unique(all.Devices.Values, device => device.Name);
        foreach (Device device in all.Devices.Values)
        {
            Priced(device, device);
            // Factor multiplies the stand and run factors, and 1 leaves a spread unchanged. A
            // StandSpreadMax of 0 would bring the smallest product to 0, and then no weapon that
            // takes the device could pass its spread check.
            Expect(
                device,
                device
                    is {
                        Slot: not WeaponDeviceSlot.Undefined,
                        StandSpreadMin: > 0,
                        StandSpreadMax: > 0,
                        RunSpreadMin: > 0,
                        AdsSpread: > 0
                    },
                "the slot or a spread factor is missing"
            );
            foreach (DeviceWeapon link in device.Weapons)
                Expect(device, all.Weapons.ContainsKey(link.WeaponId), $"there is no weapon {link.WeaponId}");
        }
    }

    private void Armour()
    {
        Need(all.Armors.Values, armor => armor is { Id: 1, Name: "armor_1" }, "armor_1");
        foreach (Armor armor in all.Armors.Values)
        {
            // The same rule as for weapons: the armour repeats the unlock level of its first
            // level, which Rising keeps the lowest.
            Expect(
                armor,
                armor.Levels.Count > 0 && armor.Levels[0].UnlockLevel == armor.UnlockLevel,
                "UnlockLevel must be that of the first level"
            );
            Rising(armor.Levels);
            foreach (ArmorLevel level in armor.Levels)
            {
                Priced(level, level);
                Expect(level, level.ArmorCapacity > 0, "ArmorCapacity is missing");
            }
        }
    }

    private void Consumables()
    {
        Need(all.MedKits.Values, medkit => medkit.Id == 2, "medkit 2, which bots carry");
        // Concat joins both kinds under their base type, so the shared rules on price and pack are
        // written once. Rules for one kind follow in loops of their own.
        foreach (Consumable item in all.Grenades.Values.Concat<Consumable>(all.MedKits.Values))
        {
            Priced(item, item);
            Expect(item, item.PackCount > 0, "PackCount is missing");
        }
        // Both conditions must meet in one row: a grenade given at the start but unlocked at level
        // 5 doesn't count, nor does one unlocked at level 1 with DefaultCount 0.
        Need(
            all.Grenades.Values,
            grenade => grenade is { DefaultCount: > 0, UnlockLevel: <= 1 },
            "a grenade to start with"
        );
        Need(
            all.MedKits.Values,
            medkit => medkit is { DefaultCount: > 0, UnlockLevel: <= 1 },
            "a medkit to start with"
        );
        foreach (Grenade grenade in all.Grenades.Values)
        {
            Expect(
                grenade,
                grenade is { Radius: > 0, DamageModifier: > 0, DetonationTime: > 0, BattleCount: > 0 },
                "a figure is missing"
            );
            // Grenades and medkits must not share an id. Grenade 2, for example, would clash with
            // the medkit 2 that is demanded above.
            Expect(grenade, !all.MedKits.ContainsKey(grenade.Id), "a medkit has the same id");
        }
        foreach (MedKit medkit in all.MedKits.Values)
            Expect(
                medkit,
                medkit is { HealAmount: > 0, HealInterval: > 0 } && medkit.Duration > TimeSpan.Zero,
                "a figure is missing"
            );
    }

    private void Rewards()
    {
        foreach (Reward reward in all.RewardInfo.Values)
            Expect(reward, reward.RewardItems.Count > 0, "it is empty");
        // Looks at the items of all rewards in one pass. A count of null passes as 1, while 0 or
        // less is a fault; Exists then judges the type and id together.
        foreach (RewardItem item in all.Rewards.Values.SelectMany(items => items))
            Expect(
                item,
                (item.Count ?? 1) > 0 && Exists(item.Type, item.ItemId),
                $"there is no {item.Type} {item.ItemId}, or its count is wrong"
            );
        Need(all.RewardInfo.Values, reward => reward.LootType == LootBoxType.Simple, "a case");
        // Rewards with a LootType are grouped by it, and each type may occur once. The report
        // names the second row of a group; a third would show up after that one is removed.
        foreach (
            var kind in all
                .RewardInfo.Values.Where(reward => reward.LootType != null)
                .GroupBy(reward => reward.LootType)
        )
            if (kind.Skip(1).FirstOrDefault() is Reward second)
                fault(second, $"there is another case of type {kind.Key}");
    }

    private void Shop()
    {
        foreach (Purchase purchase in all.Purchases.Values)
        {
            // A missing price is null, and null > 0 is false, so it fails as 0 does. The store
            // refuses a pack without a price and hands out its reward by this id.
            Expect(
                purchase,
                purchase.PriceValue > 0 && all.Rewards.ContainsKey(purchase.RewardId),
                "the price or the reward is missing"
            );
            // An unknown reward passes here because the rule above has reported it already.
            // Otherwise at least one item must not be marked as extra.
            Expect(
                purchase,
                !all.Rewards.TryGetValue(purchase.RewardId, out RewardItem[]? items)
                    || items.Any(item => !item.IsExtra),
                "it has a bonus only"
            );
        }
        // The range yields gold_pack_1 and cash_pack_1 up to gold_pack_6 and cash_pack_6, which
        // makes 15 names with the three cases. Renaming a purchase in the catalog needs the same
        // change here.
        string[] packs =
        [
            .. Enumerable.Range(1, 6).SelectMany(i => (string[])[$"gold_pack_{i}", $"cash_pack_{i}"]),
            "usual_case_pack_1",
            "usual_case_pack_2",
            "usual_case_pack_3",
        ];
        foreach (string name in packs)
            Need(all.Purchases.Values, purchase => purchase.Name == name, name);
        Need(all.Offers.Values, offer => offer.Name == "novice_pack_1", "novice_pack_1");
        foreach (Offer offer in all.Offers.Values)
            Expect(
                offer,
                HasPurchase(offer) && offer.ExpirationMinutesCount > 0,
                "it needs a time and a purchase of the same name"
            );
        // Each of the three events needs a rule in each language group that occurs: two groups
        // call for six rules. A language row with a new group number therefore calls for three
        // more rules.
        foreach (AdsEvent occasion in (AdsEvent[])[AdsEvent.SimpleSoft, AdsEvent.SimpleHard, AdsEvent.ChestOpened])
        foreach (byte group in all.AdsLangs.Values.Select(lang => lang.Group).Distinct())
            Need(
                all.AdsRules.Values,
                rule => rule.Event == occasion && rule.Group == group,
                $"a rule for {occasion} in language group {group}"
            );
        foreach (AdsRule rule in all.AdsRules.Values)
            Expect(rule, all.Rewards.ContainsKey(rule.RewardId), $"there is no reward {rule.RewardId}");
        // Walks the enum rather than the table, so a language without a row is found.
        foreach (EngineLanguages language in Enum.GetValues<EngineLanguages>())
            Need(all.AdsLangs.Values, lang => lang.LangCode == language, $"{language}");
    }

    /// <summary>
    /// The purchase must be in the offer shop, because the store ends a held offer only for packs
    /// of that shop. An unknown PurchaseId gives null and fails the pattern.
    /// </summary>
    private bool HasPurchase(Offer offer) =>
        all.Purchases.GetValueOrDefault(offer.PurchaseId) is { Shop: ShopType.Offer } purchase
        && purchase.Name == offer.Name;

    private void Quests()
    {
        Need(
            all.Quests.Values,
            quest =>
                quest.Name == "rate_us"
                && all.Rewards[quest.RewardId!.Value].Any(item => item.Type == ItemType.HardCurrency),
            "rate_us with hard currency"
        );
        Need(all.Quests.Values, quest => quest is { Id: 1, Type: QuestType.Main }, "quest 1 of the main line");
        // These two ids are constants in QuestRoutes: the game reports a watched advert as 3, and
        // SimpleAction finishes 39 instead. Changing either id means changing both places.
        Need(
            all.Quests.Values,
            quest => quest is { Id: 3, TargetType: QuestTargetType.Simple },
            "quest 3 for watched adverts"
        );
        Need(
            all.Quests.Values,
            quest => quest is { Id: 39, TargetType: QuestTargetType.Simple },
            "quest 39 for a watched advert"
        );
        foreach (Quest quest in all.Quests.Values)
        {
            Expect(
                quest,
                quest.Target > 0 && all.QuestBlocks.ContainsKey(quest.QuestBlockId),
                "the target or the block is missing"
            );
            Expect(quest, QuestTargets.CanBeReached(quest), $"nothing counts {quest.TargetType} for such a quest");
            // TakeReward refuses a quest that has no reward, so a finished one could not be
            // collected without this rule.
            Expect(quest, quest.RewardId is short reward && all.Rewards.ContainsKey(reward), "the reward is missing");
            // No follower means the end of a line and passes. An id that is set must exist, since
            // TakeReward looks it up by index when it starts the next quest.
            Expect(
                quest,
                quest.NextQuestId is not short next || all.Quests.ContainsKey(next),
                $"there is no quest {quest.NextQuestId}"
            );
        }
        // Counts the rows and gives the number each should have. It goes on after a fault, so
        // contracts 1, 3, 4 are reported twice, at 3 and at 4, where 2 and 3 were due.
        int number = 0;
        foreach (ContractProgress step in all.ContractProgresses.Values)
        {
            Expect(step, step.Number == ++number, "contracts are numbered from 1 without a gap");
            // A contract step may lack a reward; TakeContractReward then pays nothing and moves
            // on.
            Expect(
                step,
                step.RewardId is not short reward || all.Rewards.ContainsKey(reward),
                $"there is no reward {step.RewardId}"
            );
        }
        // With no step there is no row to blame, so the whole set of catalogs is passed instead.
        Expect(all, number > 0, "there is no contract");
    }

    private void Survival()
    {
        // Both values outlive their loops: the last rule of this method reads them to tell whether
        // there were any waves and rewards.
        int number = 0,
            points = 0;
        // The counter stands left of &&, so it rises for each wave even if the wave has no
        // enemies.
        foreach (InsanityWaveData wave in all.InsanityWaveData.Values)
            Expect(
                wave,
                wave.Num == ++number && wave.GetEnemiesCount() > 0,
                "waves are numbered from 1 and have enemies"
            );
        // a wave lays out what bots may carry
        HashSet<int> lootLevels =
        [
            .. all
                .Weapons.Values.Where(weapon => weapon.Slot == SlotType.WeaponPrimary)
                .Where(weapon => weapon.Type is not (WeaponType.Shotgun or WeaponType.SniperRifle))
                .SelectMany(weapon => weapon.Levels)
                .Select(level => (int)level.UnlockLevel),
        ];
        // The level must match an unlock exactly. With weapon levels at 1, 4 and 9, a LootLevel of
        // 5 is a fault although weapons of level 4 exist.
        foreach (InsanityWaveData wave in all.InsanityWaveData.Values)
            Expect(wave, lootLevels.Contains(wave.LootLevel), "no automatic weapon unlocks at this LootLevel");
        // The ladder must start above 0 and rise strictly. CollectPoints pays rows above the day's
        // best, which starts at 0, so a row at 0 points would not be reached.
        foreach (InsanityReward reward in all.InsanityRewards.Values)
        {
            Expect(
                reward,
                reward.Points > points && reward.Count > 0 && Exists(reward.RewardType, reward.ItemId),
                "points must rise and the reward exist"
            );
            // Set even after a fault, so the next row is compared with the faulty one: 100, 50, 80
            // is reported once, at 50.
            points = reward.Points;
        }
        Expect(all, number > 0 && points > 0, "the survival mode has no waves or no rewards");
    }

    private void Settings()
    {
        foreach (string key in _settings)
            Need(all.KeyValueRows.Values, row => row.Name == key && !string.IsNullOrEmpty(row.Value), $"setting {key}");
        // These two settings may be absent, as neither is in _settings. If the row is there, its
        // text must parse as a list and each entry must be known; an empty list passes. Text that
        // doesn't parse gives null, and null == true is false.
        foreach (KeyValueRow row in all.KeyValueRows.Values)
            if (row.Name == "MapsQueue")
                Expect(
                    row,
                    List<string>(row.Value)?.All(name => all.BattleMaps.Values.Any(map => map.Name == name)) == true,
                    "it must list names of maps"
                );
            else if (row.Name == "PreviewWeapon")
                Expect(
                    row,
                    List<short>(row.Value)?.All(all.Weapons.ContainsKey) == true,
                    "it must list ids of weapons"
                );
    }

    /// <summary>
    /// Turns malformed JSON into null, so the caller can report the row as a fault instead of
    /// having the exception end the whole check.
    /// </summary>
    private static T[]? List<T>(string text)
    {
        try
        {
            return Json.Read<T[]>(text);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>
    /// Soft and hard currency must come without an id, so hard currency with id 5 fails; other
    /// types need one. A loot box must point to a reward that has a LootType, not just to any
    /// reward. Types without an arm, such as Shards, don't exist as rewards, though Priced accepts
    /// them as a price.
    /// </summary>
    private bool Exists(ItemType type, short? id) =>
        type is ItemType.SoftCurrency or ItemType.HardCurrency
            ? id == null
            : id is short item
                && type switch
                {
                    ItemType.Weapon => all.Weapons.ContainsKey(item),
                    ItemType.Armor => all.Armors.ContainsKey(item),
                    ItemType.Device => all.Devices.ContainsKey(item),
                    ItemType.Character => all.Characters.ContainsKey(item),
                    ItemType.Grenade => all.Grenades.ContainsKey(item),
                    ItemType.MedKit => all.MedKits.ContainsKey(item),
                    ItemType.LootBox => all.RewardInfo.GetValueOrDefault(item)?.LootType != null,
                    _ => false,
                };

    /// <summary>
    /// Takes the same object twice in its calls: once as the row to report, once for its price.
    /// Price None means that no payment is asked, and PriceValue isn't looked at then; otherwise a
    /// missing or zero value is a fault.
    /// </summary>
    private void Priced(object row, IHavePrice item)
    {
        bool isPayable =
            item is { Price: ItemType.SoftCurrency or ItemType.HardCurrency or ItemType.Shards, PriceValue: > 0 };
        Expect(row, item.Price == ItemType.None || isPayable, "the price is missing or can't be paid");
    }

    /// <summary>
    /// With a top level of 30, unlocks at 1, 5, 5 fail at the third entry and an unlock at 31 fails
    /// as out of reach. The test for i == 0 comes first, so the first entry isn't compared with one
    /// before it. An empty list passes here, and the callers test for that themselves.
    /// </summary>
    private void Rising<T>(List<T> levels)
        where T : IUpgradeForItem
    {
        for (int i = 0; i < levels.Count; i++)
            Expect(
                levels[i],
                levels[i].UnlockLevel <= TopLevel && (i == 0 || levels[i].UnlockLevel > levels[i - 1].UnlockLevel),
                "UnlockLevel must rise and be reachable"
            );
    }

    /// <summary>
    /// The text states the rule that should hold, while the row shows where it is broken. Control
    /// returns to the caller after a report, so later rules are still tested.
    /// </summary>
    private void Expect(object row, bool holds, string text)
    {
        if (!holds)
            fault(row, text);
    }

    /// <summary>
    /// No single row is at fault when one is lacking, so the whole collection is handed on and the
    /// type's name goes into the text, as in "Weapon rows lack Weapon_1, the first rifle". An empty
    /// table fails, because Any finds nothing.
    /// </summary>
    private void Need<T>(IEnumerable<T> rows, Func<T, bool> found, string what) =>
        Expect(rows, rows.Any(found), $"{typeof(T).Name} rows lack {what}");

    /// <summary>
    /// Rows are grouped by the chosen text, with upper and lower case kept apart. A name that
    /// occurs three times is reported once, at its second row.
    /// </summary>
    private void Unique<T>(IEnumerable<T> rows, Func<T, string> name)
        where T : notnull
    {
        foreach (var same in rows.GroupBy(name))
            if (same.Skip(1).FirstOrDefault() is T second)
                fault(second, $"{same.Key} is there twice");
    }
}
