/*
 * Checks the game's catalogs from two sides: as the server hands them out and as files in the
 * content folder. The first test compares the server's archive with its plain reply. The others
 * need no server: they read the files through CatalogFiles or Catalogs, damage a copy to see that
 * reading refuses it, work out how fast each weapon wins, and look up each text key in both
 * languages. A failure in the last two usually points at the data and not at the code.
 */
using Backend;
using Xunit;

namespace Tests.Services;

public class CatalogTests
{
    /// <summary>
    /// The catalogs can be had packed or as plain text. Comparing the raw text, not the parsed
    /// objects, is what makes a different order of rows fail too.
    /// </summary>
    [Fact]
    public async Task TheArchiveHoldsTheSameCatalogsInTheSameOrder()
    {
        await using Served served = await Served.Start();
        // This caller never signs in, so the test also shows that the catalogs are open to a
        // client that has no token yet.
        var player = new Caller(served);
        var archive = await player.Ask<CatalogsZipResponse>(RoutePath.Catalogs.GetZip);
        Assert.Equal((await player.Ask<CatalogsHashResponse>(RoutePath.Catalogs.GetHash)).Hash, archive.Hash);
        string text = Zip.Decompress(archive.RawData);
        Assert.Equal(await player.Post(RoutePath.Catalogs.GetAll), text);
        var all = Json.Read<CatalogsAllResponse>(text)!;
        // Goes through the properties by reflection, so a catalog added to the response but never
        // filled is noticed without a change here.
        Assert.All(typeof(CatalogsAllResponse).GetProperties(), map => Assert.NotNull(map.GetValue(all)));
        // The row must carry the address of this very server. The text of a root Uri ends with a
        // slash, so "bundles/" can follow directly.
        Assert.Equal(
            $"{served.Address}bundles/",
            all.KeyValueRows.Values.First(row => row.Name == "AssetBundlesURL").Value
        );
    }

    /// <summary>Each slip is made in a copy of the real files; the message must lead to it.</summary>
    [Theory]
    [InlineData("Weapons", "\"FireRate\": ", "\"FireRate\": -", ") Weapon_1, level 1: it couldn't fire")]
    [InlineData(
        "Weapons",
        "\"FireRate\"",
        "\"FireRatte\"",
        "Weapon_1: The JSON property 'FireRatte' could not be mapped"
    )]
    [InlineData("Weapons", "\"StandSpreadMax\": ", "\"StandSpreadMax\": -", "Weapon_1, level 1: StandSpreadMax")]
    [InlineData("Rewards", "\"ItemId\": ", "\"ItemId\": 9", "usual_case: there is no Grenade 9")]
    [InlineData("MedKits", "\"Id\": 3", "\"Id\": 10", "Grenade_Frag: a medkit has the same id")]
    [InlineData("ProgressLevels", "\"Experience\": 0", "\"Experience\": 5", "experience starts at 0 and rises")]
    [InlineData("BotArmors", "\"PlayerLevel\": 1,", "\"PlayerLevel\": 0,", "the armour of bots at level 1")]
    [InlineData("Quests", "[", "{", "Quests.json")]
    public void AnInconsistentSetIsRefusedWithFileAndRow(string file, string right, string wrong, string message)
    {
        // The real folder is only read; the slip goes into a temporary copy, so rows can't disturb
        // each other or the game's content.
        string real = Path.Combine(Engine.Content.Folder, "catalogs");
        DirectoryInfo copy = Directory.CreateTempSubdirectory("grimwall-catalogs-");
        try
        {
            foreach (string path in Directory.GetFiles(real))
                File.Copy(path, Path.Combine(copy.FullName, Path.GetFileName(path)));
            string broken = Path.Combine(copy.FullName, file + ".json"),
                text = File.ReadAllText(broken);
            // Only the first match is replaced, which is why the messages name the first row, such
            // as Weapon_1. Putting 9 before an ItemId of 10 would give 910, so "there is no
            // Grenade 9" matches the start of the number. A text that isn't found gives -1, and
            // the slice below throws instead of letting the row pass.
            int at = text.IndexOf(right, StringComparison.Ordinal);
            File.WriteAllText(broken, text[..at] + wrong + text[(at + right.Length)..]);
            // Throws accepts exactly this type. Even a JSON syntax error must arrive as
            // InvalidDataException with the name of its file.
            string refusal = Assert.Throws<InvalidDataException>(() => CatalogFiles.Read(copy.FullName)).Message;
            Assert.Contains(message, refusal);
        }
        finally
        {
            copy.Delete(recursive: true);
        }
    }

    /// <summary>
    /// Against an equal in his first armour, where the weapon is at its best and every shot hits the body.
    /// </summary>
    [Fact]
    public void EveryWeaponStaysFairAtEveryLevel()
    {
        // Building Catalogs from the real files also runs them through loading, so the loop sees
        // each level of each weapon as the code does.
        var catalogs = new Catalogs(Path.Combine(Engine.Content.Folder, "catalogs"));
        ArmorLevel vest = catalogs.All.Armors[1].Levels[0];
        foreach (var (weapon, level) in catalogs.WeaponLevels.Values)
        {
            // The opponent has the level at which this weapon level unlocks. The list starts with
            // level 1 at index 0, hence the subtraction.
            ProgressLevel equal = catalogs.Levels[level.UnlockLevel - 1];
            // Armour grows in step with health. With 100 health at level 1, 150 now and a capacity
            // of 40, the result is 150 + 40 * 1.5 = 210. The cast keeps the ratio from being cut
            // to a whole number.
            float toughness = equal.Hp + vest.ArmorCapacity * (float)equal.Hp / catalogs.Levels[0].Hp;
            // The last shot counts in full even if less was needed: 210 at 30 damage takes 7
            // shots.
            int shots = (int)Math.Ceiling(toughness / Math.Max(level.Damage0, level.Damage20));
            // A pause comes only between bursts, so the first shot is left out: 7 shots in bursts
            // of 3 need 6 / 3 = 2 pauses, and 6 shots need only 1.
            int pauses = weapon.HasBurstMode ? (shots - 1) / level.ShotsPerBurst : 0;
            // FireRate is the time between two shots, not shots per second. Seven shots have six
            // gaps; two are pauses, so four cost FireRate and two cost Burst. The first shot takes
            // no time, so a weapon that kills with one would need 0 seconds and fail below.
            float seconds = (shots - 1 - pauses) * level.FireRate + pauses * level.Burst;
            Assert.True(seconds is > 0.65f and < 2.15f, $"{level.Name} needs {seconds:0.00} s for an equal");
            // A magazine may fall slightly short: 7 shots need at least 7 rounds, but for 12 shots
            // 11 are enough.
            Assert.True(level.AmmoInClip > shots * 0.9f, $"{level.Name} can't finish anybody with one magazine");
        }
    }

    [Fact]
    public void EverythingInTheCatalogsHasATitleInBothLanguages()
    {
        CatalogsAllResponse all = CatalogFiles.Read(Path.Combine(Engine.Content.Folder, "catalogs"));
        // Some keys stand in the rows and others are put together from a prefab or name and an
        // ending, so renaming a prefab also calls for new texts. Skins, characters that can't be
        // played and rewards without a loot type are left out.
        string[] keys =
        [
            .. all.Weapons.Values.SelectMany(row =>
                (string[])[row.LocalizationKey, row.Prefab + "Description", row.Type.ToString()]
            ),
            .. all
                .Devices.Values.Where(row => row.Slot != Halcyon.Ammo.Weapons.WeaponDeviceSlot.Skin)
                .Select(row => row.LocalizationKey),
            .. all.Armors.Values.SelectMany(row => (string[])[row.LocalizationKey, row.Prefab + "Description"]),
            .. all.Grenades.Values.SelectMany(row =>
                (string[])[row.TitleLocalizationKey, row.DescriptionLocalizationKey]
            ),
            .. all.MedKits.Values.SelectMany(row =>
                (string[])[row.TitleLocalizationKey, row.DescriptionLocalizationKey]
            ),
            .. all
                .Characters.Values.Where(row => row.Playable)
                .SelectMany(row =>
                    (string[])
                        [
                            row.Prefab,
                            row.Prefab + "Description",
                            row.Prefab + "UltaTitle",
                            row.Prefab + "UltaDescription",
                        ]
                ),
            .. all.BattleModes.Values.SelectMany(row =>
                (string[])[row.TitleLocalizationKey, row.TargetLocalizationKey]
            ),
            .. all.BattleMaps.Values.Select(row => row.Name + "Title"),
            .. all.Medals.Values.Select(row => row.TitleLocalizationKey),
            .. all.Divisions.Values.Select(row => row.NameLocalizationKey),
            .. all.Quests.Values.SelectMany(row =>
                (string[])[row.TitleLocalizationKey, row.DescriptionLocalizationKey]
            ),
            .. all.Offers.Values.Select(row => row.Name),
            .. all.RewardInfo.Values.Where(row => row.LootType != null).Select(row => row.Name + "_title"),
        ];
        foreach (string language in (string[])["en", "ru"])
        {
            var texts = Json.Read<Dictionary<string, string>>(
                File.ReadAllText(Path.Combine(Engine.Content.Folder, "texts", language + ".json"))
            )!;
            // Missing keys are collected and not checked one by one, so a failure names them
            // together with their language.
            Assert.Empty(keys.Where(key => !texts.ContainsKey(key)).Select(key => $"{language}: {key}"));
        }
    }
}
