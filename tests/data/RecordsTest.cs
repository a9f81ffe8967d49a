/*
 * Checks records and helpers that need no running game: JSON written and read, the Zip round trip,
 * the cleaning of names, battle rewards and the devices of a weapon. Written feeds the first test
 * with pairs of a record and its exact text, while the other tests bring their own data. The texts
 * are compared character by character, so the order of properties counts as much as their names.
 */
using System.Text;
using Halcyon.Analytics;
using Xunit;

namespace Tests.Data;

public class RecordsTest
{
    /// <summary>
    /// Defaults are written too, such as Source 0 and IsMine false. Key goes out as Name, enums
    /// become numbers, number keys become strings, and a UTC time is written without its Z.
    /// </summary>
    public static TheoryData<object, string> Written =>
        new()
        {
            {
                new KeyValueRow
                {
                    Id = 3,
                    Key = "LockRoomSeconds",
                    Value = "120",
                },
                """{"Value":"120","Id":3,"Name":"LockRoomSeconds"}"""
            },
            {
                new BattleModeMap
                {
                    Id = 1,
                    ModeId = 9,
                    MapId = 14,
                },
                """{"ModeId":9,"MapId":14,"Id":1}"""
            },
            {
                new UserLootBox { RewardId = 4, Count = 2 },
                """{"RewardId":4,"Count":2,"Source":0,"ItemId":4}"""
            },
            { new DateTime(2024, 3, 1, 18, 30, 0, DateTimeKind.Utc), "\"2024-03-01T18:30:00\"" },
            { new TimeSpan(1, 0, 0, 1, 500), "\"1.00:00:01.5000000\"" },
            {
                new Dictionary<short, WeaponParams> { [12] = new() { Kills = 2 } },
                """{"12":{"Kills":2,"Death":0,"IsMine":false}}"""
            },
            {
                new UserDevice
                {
                    WeaponId = 7,
                    DeviceId = 4,
                    Source = PropertySource.Upgrade,
                },
                """{"WeaponId":7,"DeviceId":4,"Source":7}"""
            },
        };

    [Theory, MemberData(nameof(Written))]
    public void RecordsAreWrittenAsTheServerReadsThem(object record, string text) =>
        Assert.Equal(text, System.Text.Json.JsonSerializer.Serialize(record, record.GetType(), Json.Options));

    [Fact]
    public void AReplyIsReadWhateverTheCaseAndWhateverElseItHolds()
    {
        var reply = Json.Read<ChangesProfileResponse>(
            """
            {"user":{"NAME":"Ann","Unknown":[1],"LastEnter":"2024-03-01T18:30:00"},"Total":5,
             "QuestRelations":[{"QuestId":7,"State":1}]}
            """
        )!;
        Assert.Equal("Ann", reply.User.Name);
        // DateTime equality compares ticks and not Kind, so this says nothing about the Kind that
        // was read.
        Assert.Equal(new DateTime(2024, 3, 1, 18, 30, 0), reply.User.LastEnter);
        Assert.Equal(1, (int)reply.QuestRelations[0].State);
        // A missing OffersChanged reads as an empty list but a missing EquipmentRelations as null,
        // so code that uses the second must test for it.
        Assert.Empty(reply.OffersChanged);
        Assert.Null(reply.EquipmentRelations);
    }

    [Fact]
    public void TheShakeCurveIsReadUnderItsOddName()
    {
        // The escape is the Cyrillic capital that looks like a Latin C, and the member's name
        // holds the same letter. Retyping either with a Latin C breaks the match.
        Assert.Equal(3, Json.Read<Weapon>("{\"CameraShake\u0421urve\":3}")!.CameraShakeСurve);
        // C# resolves the escape here, so the JSON must hold the letter itself. System.Text.Json
        // would escape it with its default encoder.
        Assert.Contains("CameraShake\u0421urve", Json.Write(new Weapon()));
    }

    [Fact]
    public void AnArchiveIsWholeOrRefused()
    {
        // Letters that take several bytes in UTF-8 show encoding mistakes that ASCII text would
        // hide.
        string text = string.Concat(Enumerable.Repeat("Каталог 目录 ", 2000));
        byte[] archive = Zip.Compress(text);
        Assert.Equal(text, Zip.Decompress(Convert.ToBase64String(archive)));
        Assert.Equal("", Zip.Decompress(Zip.Compress("")));

        // One bit flipped in the last byte must already be noticed, so Decompress has to check an
        // archive to its very end.
        byte[] changed = [.. archive[..^1], (byte)(archive[^1] ^ 1)];
        foreach (
            byte[] damaged in new[]
            {
                changed,
                archive[..^4],
                archive[..(archive.Length / 2)],
                Encoding.UTF8.GetBytes("no archive"),
                [],
            }
        )
            Assert.ThrowsAny<Exception>(() => Zip.Decompress(damaged));
    }

    /// <summary>
    /// Runs of white space become one space, the ends are trimmed and tags go, but a name of blanks
    /// alone comes back unchanged. The last row's sign is a surrogate pair, and both halves must
    /// go.
    /// </summary>
    [Theory]
    [InlineData("  a \t\n b  <b>c</b>", "a b c")]
    [InlineData("   ", "   ")]
    [InlineData("Wolf\U0001F43A", "Wolf")]
    public void NamesAreCleanedBeforeOthersSeeThem(string typed, string shown) =>
        Assert.Equal(shown, typed.PrepareForPublication());

    /// <summary>
    /// The solo currency fits 50 + 700 × share, cut to a whole number and capped at 700: a share of
    /// 0.1 gives 120, 0.9285 gives 699.95 and so 699, and 1 gives 750 and so 700. A share of NaN
    /// must give 700 as well.
    /// </summary>
    [Theory]
    // team, result, place, share, match points, first battle: experience, currency, match points
    [InlineData(false, BattleResult.None, 1, 0.1f, 0, false, 400, 120, 6)]
    [InlineData(false, BattleResult.None, 0, 0.9285f, 39, false, 0, 699, 6)]
    [InlineData(false, BattleResult.None, 6, 1f, 29_999, false, 120, 700, 0)]
    [InlineData(false, BattleResult.None, 11, float.NaN, 30_000, false, 0, 700, -35)]
    [InlineData(true, BattleResult.Win, 3, 0.5f, 40, true, 320, 0, 7)]
    [InlineData(true, BattleResult.Lose, 5, 0f, 200, false, 120, 50, 5)]
    [InlineData(true, BattleResult.Draw, 1, 0f, 0, false, 0, 50, 0)]
    public void ABattleIsPricedByPlaceShareAndDivision(
        bool team,
        BattleResult result,
        byte place,
        float part,
        int points,
        bool first,
        int exp,
        int soft,
        int change
    )
    {
        var battle = new ComplexBattleResult
        {
            Result = result,
            Place = place,
            Part = part,
        };
        var reward = team
            ? BattleRewardHelper.GetExpectedRewardForTeamMode(battle, points, first)
            : BattleRewardHelper.GetExpectedRewardForSoloMode(battle, points, first);
        Assert.Equal((exp, soft, change), (reward.Exp, reward.SoftCurrencyCount, reward.MatchPointsChanges));
    }

    [Fact]
    public void AWeaponCarriesOneDeviceASlot()
    {
        var weapon = new UserWeapon();
        weapon.SetEquippedDevices(
            new Dictionary<WeaponDeviceSlot, short>
            {
                [WeaponDeviceSlot.Skin] = 8,
                [WeaponDeviceSlot.Sight] = 4,
                [0] = 1,
            }
        );
        // The entry for slot 0 is dropped, and Sight comes first although Skin was put in before
        // it.
        Assert.Equal([new(WeaponDeviceSlot.Sight, 4), new(WeaponDeviceSlot.Skin, 8)], weapon.GetEquippedDevices());
        // Setting replaces what was there, so an empty dictionary takes off both devices.
        weapon.SetEquippedDevices(new Dictionary<WeaponDeviceSlot, short>());
        Assert.Empty(weapon.GetEquippedDevices());
    }
}
