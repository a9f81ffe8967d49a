/*
 * Sends sample values of the game's message types through NetworkTypes and checks that they come
 * back whole, and that foreign or damaged bytes end in an expected exception. Two tests loop over
 * the shared list Travellers: one compares the text that Describe builds by reflection before and
 * after the trip through Sent, the other spoils the bytes at random. The remaining tests stand
 * apart: one checks which templates a room instantiates, the other how weapons are named and
 * compared.
 */
using System.Reflection;
using Xunit;

public class NetworkTypeTests
{
    private static readonly MainWeaponData Rifle = new([3, 7], 12, 5) { ownerId = 2001 };
    private static readonly PlayerWeaponData Loadout = new(Rifle, new(4), 0, null, 9, Slot.Secondary);

    /// <summary>
    /// A type that is missing here is left out of both looping tests. Numbers within a sample
    /// mostly differ, since two swapped members with equal values would give the same text in
    /// Describe.
    /// </summary>
    private static readonly object[] Travellers =
    [
        Loadout,
        Rifle,
        Guid.Parse("00112233-4455-6677-8899-aabbccddeeff"),
        new DamageInfo(12.5f, DamageType.Melee, new(1, -2, 3), GetterType.Head, 3, 12, 4, true)
        {
            VictimPlayerId = 6,
            isCritical = true,
            isClear = true,
            onPause = true,
        },
        (ObscuredBool)true,
        (ObscuredInt)(-7),
        (ObscuredFloat)2.25f,
        new BotData(
            new()
            {
                IsFriendly = true,
                PlayerLevel = 1,
                PlayerBattleCount = 2,
                DamageMod = 3,
                HealthMod = 4,
                DamageResistanceMod = 5,
                MaxWeaponLevel = 6,
                MinWeaponLevel = 7,
                FovMod = 8,
                RangeMod = 9,
                RotationSpeed = 10,
                FakeTargetsCount = 11,
                RarityType = BotRarityType.Legendary,
                Id = 13,
                Name = "hard",
            },
            7,
            Loadout,
            "Дмитрий",
            2
        ),
        new HealInfo(1, 2, 3, 4, true),
        new PointSyncHelper(
            [
                new()
                {
                    Id = 5,
                    totalCaptureProgress = 1,
                    lastScoredProgress = 2,
                    currentProgress = 3,
                },
                new() { Id = 6 },
            ],
            17,
            -1
        ),
        new BonusInfo(Rifle, new(1, 2, 3), BonusType.Insanity, 20, 2000),
        new BonusInfo(null, default, BonusType.Ammo, 0, 1),
    ];

    [Fact]
    public void EveryMemberArrives()
    {
        foreach (object sent in Travellers)
            Assert.Equal(Describe(sent), Describe(Sent(sent)));
        Assert.Null(((PlayerWeaponData)Sent(Loadout)).IDGrenade);
    }

    /// <summary>
    /// What comes in is checked: another record, another member or nonsense is refused and does no harm.
    /// </summary>
    [Fact]
    public void NothingElseIsRead()
    {
        byte[] weapon = NetworkTypes.Serialize(Rifle);
        // The bytes tell which type they were made from, or else a weapon could be read as a
        // HealInfo.
        Assert.Throws<InvalidDataException>(() => NetworkTypes.Deserialize(typeof(HealInfo), weapon));
        var random = new Random(5);
        foreach (object sent in Travellers)
        {
            byte[] bytes = NetworkTypes.Serialize(sent);
            for (int i = 0; i < 300; i++)
            {
                // Every third round, 100 of the 300, keeps just a random beginning, which may be
                // empty; the others keep the full length.
                byte[] broken = [.. bytes.Take(i % 3 == 0 ? random.Next(bytes.Length) : bytes.Length)];
                // An empty array has no byte to overwrite. A byte may be hit twice or get its old
                // value, so reading without an exception passes too.
                for (int flips = 0; flips < 3 && broken.Length > 0; flips++)
                    broken[random.Next(broken.Length)] = (byte)random.Next(256);
                // Only the listed exceptions count as a refusal; another one, such as a
                // NullReferenceException, gets past the filter and fails the test.
                try
                {
                    NetworkTypes.Deserialize(sent.GetType(), broken);
                }
                catch (Exception refusal)
                    when (refusal
                            is InvalidDataException
                                or IOException
                                or FormatException
                                or NotSupportedException
                                or ArgumentException
                                or System.Runtime.Serialization.SerializationException
                    ) { }
            }
        }
    }

    /// <summary>Anybody in a room can name any template.</summary>
    [Fact]
    public void OnlyWhatIsMadeForTheRoomIsMadeForOthers()
    {
        using var content = new OwnContent();
        content.Write("Alarm", "<Object/>");
        content.Write("Ball", "<Object><NetworkView/></Object>");
        using var room = new OfflineRoom();
        // The missing NetworkView is what sets Alarm apart from Ball.
        Assert.Throws<ArgumentException>(() => Network.Instantiate("Alarm", default, Quaternion.Identity));
        Network.Instantiate("Ball", default, Quaternion.Identity);
        Loop.Frame(0);
        Assert.Equal(
            "Ball (copy)",
            string.Join(' ', Node.Roots.Where(root => !root.Persistent).Select(root => root.Name))
        );
    }

    [Fact]
    public void WeaponsAreNamedAndCompared()
    {
        // The number comes first, then the array's entries in their order.
        Assert.Equal(("12_3_7", "12"), (Rifle.GetNameForDropBonus(), new MainWeaponData(12).GetNameForDropBonus()));
        // The last argument, 5 against 1, doesn't count in a comparison, but the number and the
        // order of the array do.
        Assert.True(Rifle.Compare(new([3, 7], 12, 1)));
        Assert.False(Rifle.Compare(new([7, 3], 12, 5)) || Rifle.Compare(new([3, 7], 13, 5)));
    }

    private static object Sent(object value) =>
        NetworkTypes.Deserialize(value.GetType(), NetworkTypes.Serialize(value));

    /// <summary>All fields, whoever declares them, but those that each machine finds out for itself.</summary>
    private static string Describe(object? value)
    {
        if (value is null)
            return "null";
        // A string has to be caught here, as it is also IEnumerable and would be taken apart into
        // characters.
        if (
            value is string or Vector3 or Guid or ObscuredInt or ObscuredFloat or ObscuredBool
            || value.GetType().IsPrimitive
            || value.GetType().IsEnum
        )
            return value.ToString()!;
        if (value is IEnumerable items)
            return $"[{string.Join(' ', items.Cast<object?>().Select(Describe))}]";
        var text = new List<string>();
        // GetFields doesn't return the private fields of base types, so each level is asked for
        // its own; DeclaredOnly keeps inherited ones from showing up twice.
        for (Type? type = value.GetType(); type is not null; type = type.BaseType)
        {
            foreach (
                FieldInfo field in type.GetFields(
                    BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly
                )
            )
            {
                // A field that leads back to its owner would make this recursion endless, so
                // samples must not contain a cycle.
                if (field.Name is not ("_damageDealer" or "insidePoint"))
                    text.Add($"{field.Name}={Describe(field.GetValue(value))}");
            }
        }
        return $"({string.Join(' ', text)})";
    }
}
