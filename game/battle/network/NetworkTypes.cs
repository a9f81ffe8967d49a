/*
 * Converts records to bytes and back for the room client. Each entry of All joins a type and its
 * code to a form, which names the fields and their types, and to two functions: Take lays a record
 * out as an array of values, and Make builds a record from such an array. Values are matched by
 * position, so form, Take and Make must change together, and in all clients of a room at once.
 * Records within records are nested arrays. Static fields are initialised from top to bottom: a
 * form must stand above its users, and All above ByType.
 */
namespace Grimwall;

/// <summary>The wire formats of the records that players send each other.</summary>
public static class NetworkTypes
{
    /// <summary>
    /// Assembly names that go into the forms as they stand. Rule is the one form that takes Data,
    /// and Identifier has none.
    /// </summary>
    private const string Game = "game, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null";
    private const string Data = "Dal, Version=1.0.0.0, Culture=neutral, PublicKeyToken=null";

    /// <summary>A record type with its code and format, and its conversions to and from member values.</summary>
    private sealed record Traveller(
        Type Type,
        byte Code,
        string Refusal,
        RecordForm Form,
        Func<object, object?[]> Take,
        Func<object?[], object> Make
    );

    /// <summary>
    /// Hides T behind functions on object, so that entries of different types fit into one array.
    /// The cast to T holds because Serialize picks the entry by the value's own type.
    /// </summary>
    private static Traveller Of<T>(
        byte code,
        string refusal,
        RecordForm form,
        Func<T, object?[]> take,
        Func<object?[], T> make
    )
        where T : notnull =>
        new(typeof(T), code, $"can't register {refusal}", form, value => take((T)value), values => make(values));

    /// <summary>
    /// The field in which C# keeps an auto-property's value: for Rank, the name in angle brackets
    /// followed by k__BackingField. Ordinary fields, such as ownerId, are listed under their own
    /// names.
    /// </summary>
    private static string Property(string name) => $"<{name}>k__BackingField";

    /// <summary>
    /// Rank comes before Id here, but after it in the constructor of MainWeaponData, so MakeWeapon
    /// reads index 2 before index 1.
    /// </summary>
    private static readonly RecordForm Weapon = new(
        "NetworkLogic.MainWeaponData",
        Game,
        (Property("Mods"), typeof(short[])),
        (Property("Rank"), typeof(int)),
        (Property("Id"), typeof(short)),
        ("ownerId", typeof(int))
    );

    /// <summary>
    /// Both weapons are nested records. The three nullable ids may be absent, while ActiveSlot is
    /// always sent, as one byte.
    /// </summary>
    private static readonly RecordForm Loadout = new(
        "NetworkLogic.PlayerWeaponData",
        Game,
        (Property("Primary"), Weapon),
        (Property("Secondary"), Weapon),
        (Property("IDMelee"), typeof(short?)),
        (Property("IDGrenade"), typeof(short?)),
        (Property("IDMedkit"), typeof(short?)),
        (Property("ActiveSlot"), typeof(byte))
    );

    /// <summary>
    /// The fields of Guid itself: one int, two shorts and eight bytes, 16 bytes in eleven values.
    /// </summary>
    private static readonly RecordForm Identifier = new(
        "System.Guid",
        null,
        ("_a", typeof(int)),
        ("_b", typeof(short)),
        ("_c", typeof(short)),
        ("_d", typeof(byte)),
        ("_e", typeof(byte)),
        ("_f", typeof(byte)),
        ("_g", typeof(byte)),
        ("_h", typeof(byte)),
        ("_i", typeof(byte)),
        ("_j", typeof(byte)),
        ("_k", typeof(byte))
    );

    /// <summary>
    /// Fourteen values: the two enums go as int, and DamagePoint is split into its three
    /// coordinates at indexes 11 to 13.
    /// </summary>
    private static readonly RecordForm Hit = new(
        "DamageSystem.DamageInfo",
        Game,
        (Property("DamageType"), typeof(int)),
        (Property("GetterType"), typeof(int)),
        (Property("DamageDealerId"), typeof(int)),
        (Property("WeaponOwnerId"), typeof(int)),
        (Property("WeaponId"), typeof(short)),
        (Property("SelfDamage"), typeof(bool)),
        (Property("VictimPlayerId"), typeof(int)),
        ("damage", typeof(float)),
        ("isCritical", typeof(bool)),
        ("isClear", typeof(bool)),
        ("onPause", typeof(bool)),
        ("_damagePointX", typeof(float)),
        ("_damagePointY", typeof(float)),
        ("_damagePointZ", typeof(float))
    );

    /// <summary>
    /// Id and Name carry the prefix of CatalogBase and come last, at indexes 13 and 14, although a
    /// catalog item might be expected to start with them.
    /// </summary>
    private static readonly RecordForm Rule = new(
        "Halcyon.Battles.Bots.BotRule",
        Data,
        (Property("IsFriendly"), typeof(bool)),
        (Property("PlayerLevel"), typeof(byte)),
        (Property("PlayerBattleCount"), typeof(byte)),
        (Property("DamageMod"), typeof(float)),
        (Property("HealthMod"), typeof(float)),
        (Property("DamageResistanceMod"), typeof(float)),
        (Property("MaxWeaponLevel"), typeof(byte)),
        (Property("MinWeaponLevel"), typeof(byte)),
        (Property("FovMod"), typeof(short)),
        (Property("RangeMod"), typeof(float)),
        (Property("RotationSpeed"), typeof(float)),
        (Property("FakeTargetsCount"), typeof(int)),
        (Property("RarityType"), typeof(byte)),
        ("CatalogBase+" + Property("Id"), typeof(short)),
        ("CatalogBase+" + Property("Name"), typeof(string))
    );

    /// <summary>
    /// This order differs from the constructor of BotData, which wants the character second. Its
    /// Make therefore reads indexes 0, 4, 1, 2, 3.
    /// </summary>
    private static readonly RecordForm Bot = new(
        "Grimwall.Scripts.BotData",
        Game,
        (Property("Rule"), Rule),
        (Property("WeaponData"), Loadout),
        (Property("Name"), typeof(string)),
        (Property("Team"), typeof(int)),
        (Property("Character"), typeof(short))
    );

    /// <summary>
    /// Same order as the constructor of HealInfo, so Make passes the values straight on.
    /// </summary>
    private static readonly RecordForm Heal = new(
        "HealInfo",
        Game,
        (Property("InstantAmount"), typeof(float)),
        (Property("TickAmount"), typeof(float)),
        (Property("TickDuration"), typeof(float)),
        (Property("TicksCount"), typeof(int)),
        (Property("Overheal"), typeof(bool))
    );

    /// <summary>
    /// The form of one element in the PlayersProgress of a Point.
    /// </summary>
    private static readonly RecordForm Capturer = new(
        "Grimwall.Scripts.Battle.PointCaptureMode.PlayerInfo",
        Game,
        (Property("Id"), typeof(int)),
        ("totalCaptureProgress", typeof(float)),
        ("lastScoredProgress", typeof(float)),
        ("currentProgress", typeof(float))
    );

    /// <summary>
    /// A form inside an array stands for an array of such records, whereas a bare form, as in
    /// Loadout, stands for a single one.
    /// </summary>
    private static readonly RecordForm Point = new(
        "Grimwall.Scripts.Battle.PointCaptureMode.PointSyncHelper",
        Game,
        (Property("PlayersProgress"), new[] { Capturer }),
        (Property("Id"), typeof(int)),
        (Property("Owner"), typeof(int))
    );

    /// <summary>
    /// WeaponData is null for a bonus without a weapon; Take and Make both test for that before
    /// they convert it.
    /// </summary>
    private static readonly RecordForm Bonus = new(
        "BonusInfo",
        Game,
        (Property("WeaponData"), Weapon),
        (Property("Type"), typeof(int)),
        (Property("DeathTime"), typeof(double)),
        (Property("X"), typeof(float)),
        (Property("Y"), typeof(float)),
        (Property("Z"), typeof(float)),
        (Property("Id"), typeof(int))
    );

    /// <summary>
    /// These types travel as the plain value they hold: Take casts to it, and the conversion on the
    /// way back wraps it again.
    /// </summary>
    private static RecordForm Obscured(string name, Type type) => new(name, Game, ("value", type));

    /// <summary>In the order of their registration.</summary>
    private static readonly Traveller[] All =
    [
        Of(68, "RegisterPlayerWeaponData", Loadout, TakeLoadout, MakeLoadout),
        Of(70, "RegisterMainWeaponData", Weapon, TakeWeapon, MakeWeapon),
        Of(71, "RegisterGuid", Identifier, TakeIdentifier, MakeIdentifier),
        Of<DamageInfo>(
            73,
            "RegisterDamageInfo",
            Hit,
            h =>
                [
                    (int)h.DamageType,
                    (int)h.GetterType,
                    h.DamageDealerId,
                    h.WeaponOwnerId,
                    h.WeaponId,
                    h.SelfDamage,
                    h.VictimPlayerId,
                    (float)h.damage,
                    h.isCritical,
                    h.isClear,
                    h.onPause,
                    h.DamagePoint.X,
                    h.DamagePoint.Y,
                    h.DamagePoint.Z,
                ],
            v =>
                new()
                {
                    DamageType = (DamageType)(int)v[0]!,
                    GetterType = (GetterType)(int)v[1]!,
                    DamageDealerId = (int)v[2]!,
                    WeaponOwnerId = (int)v[3]!,
                    WeaponId = (short)v[4]!,
                    SelfDamage = (bool)v[5]!,
                    VictimPlayerId = (int)v[6]!,
                    damage = Finite(v[7]),
                    isCritical = (bool)v[8]!,
                    isClear = (bool)v[9]!,
                    onPause = (bool)v[10]!,
                    DamagePoint = new(Coordinate(v[11]), Coordinate(v[12]), Coordinate(v[13])),
                }
        ),
        Of<ObscuredBool>(
            74,
            "RegisterObscuredBool",
            Obscured("ObscuredBool", typeof(bool)),
            value => [(bool)value],
            v => (bool)v[0]!
        ),
        Of<ObscuredInt>(
            75,
            "RegisterObscuredInt",
            Obscured("ObscuredInt", typeof(int)),
            value => [(int)value],
            v => (int)v[0]!
        ),
        Of<ObscuredFloat>(
            79,
            "RegisterObscuredFloat",
            Obscured("ObscuredFloat", typeof(float)),
            value => [(float)value],
            v => Finite(v[0])
        ),
        Of<BotData>(
            66,
            "RegisterBotData",
            Bot,
            b => [TakeRule(b.Rule), TakeLoadout(b.WeaponData), b.Name, b.Team, b.Character],
            v => new(MakeRule(Inner(v[0])), (short)v[4]!, MakeLoadout(Inner(v[1])), (string?)v[2] ?? "", (int)v[3]!)
        ),
        Of<HealInfo>(
            72,
            "RegisterHealInfo",
            Heal,
            h => [h.InstantAmount, h.TickAmount, h.TickDuration, h.TicksCount, h.Overheal],
            v => new(Finite(v[0]), Finite(v[1]), Finite(v[2]), (int)v[3]!, (bool)v[4]!)
        ),
        Of<PointSyncHelper>(
            83,
            "PointSyncHelper",
            Point,
            p =>
                [
                    p
                        .PlayersProgress.Select(info =>
                            new object?[]
                            {
                                info.Id,
                                info.totalCaptureProgress,
                                info.lastScoredProgress,
                                info.currentProgress,
                            }
                        )
                        .ToArray(),
                    p.Id,
                    p.Owner,
                ],
            v => new([.. Inner(v[0]).Select(item => MakeCapturer(Inner(item)))], (int)v[1]!, (int)v[2]!)
        ),
        Of<BonusInfo>(
            88,
            "BonusInfo",
            Bonus,
            b =>
                [b.WeaponData is null ? null : TakeWeapon(b.WeaponData), (int)b.Type, b.DeathTime, b.X, b.Y, b.Z, b.Id],
            v =>
                new()
                {
                    WeaponData = v[0] is null ? null : MakeWeapon(Inner(v[0])),
                    Type = (BonusType)(int)v[1]!,
                    DeathTime = (double)v[2]!,
                    X = Coordinate(v[3]),
                    Y = Coordinate(v[4]),
                    Z = Coordinate(v[5]),
                    Id = (int)v[6]!,
                }
        ),
    ];

    /// <summary>
    /// ToDictionary throws on a type listed twice, which would make the whole class unusable, so a
    /// type can have one entry only.
    /// </summary>
    private static readonly Dictionary<Type, Traveller> ByType = All.ToDictionary(type => type.Type);

    /// <summary>
    /// Registers every record type with a room client; returns a message for each one that is refused.
    /// </summary>
    public static IEnumerable<string> Register(RoomClient client) =>
        All.Where(type => !client.RegisterType(type.Type, type.Code, Serialize, bytes => Deserialize(type.Type, bytes)))
            .Select(type => type.Refusal)
            .ToList();

    /// <summary>
    /// Fails with KeyNotFoundException for a type without an entry. The lookup takes the exact
    /// runtime type, so a class derived from a listed one needs an entry of its own.
    /// </summary>
    public static byte[] Serialize(object value)
    {
        Traveller type = ByType[value.GetType()];
        return ObjectStream.Write(type.Form, type.Take(value));
    }

    /// <summary>Fails on anything but a record of this very type.</summary>
    public static object Deserialize(Type type, byte[] bytes) =>
        ByType[type].Make(ObjectStream.Read(ByType[type].Form, bytes));

    // ---- those that are parts of others

    private static object?[] Inner(object? value) =>
        value as object?[] ?? throw new InvalidDataException("a part is missing");

    /// <summary>
    /// Stops NaN and the infinities before a record is built, because a NaN would spread through
    /// any sum it enters and make comparisons with it false. The value must be a boxed float; a
    /// boxed int fails the cast.
    /// </summary>
    private static float Finite(object? value) =>
        float.IsFinite((float)value!) ? (float)value : throw new InvalidDataException("not a finite number");

    /// <summary>
    /// Both limits are allowed. NaN needs no test of its own, because its comparison is false and
    /// it ends up in the exception too.
    /// </summary>
    private static float Coordinate(object? value) =>
        Math.Abs((float)value!) <= Limits.Coordinate
            ? (float)value
            : throw new InvalidDataException("outside the world");

    /// <summary>
    /// The list becomes an array because the form declares short[]. Weapon 12 of rank 2 with
    /// devices 3 and 7, dropped by combatant 5, gives [3, 7], 2, 12, 5.
    /// </summary>
    private static object?[] TakeWeapon(MainWeaponData weapon) =>
        [weapon.Mods.ToArray(), weapon.Rank, weapon.Id, weapon.ownerId];

    /// <summary>
    /// Copies the devices into a new list. Whether weapon, rank and devices exist is a separate
    /// question, answered by IsInCatalog.
    /// </summary>
    private static MainWeaponData MakeWeapon(object?[] v) =>
        new([.. (short[])v[0]!], (short)v[2]!, (int)v[1]!) { ownerId = (int)v[3]! };

    /// <summary>
    /// A nullable id is boxed either as a plain short or as null, and the casts to short? in
    /// MakeLoadout accept both.
    /// </summary>
    private static object?[] TakeLoadout(PlayerWeaponData data) =>
        [
            TakeWeapon(data.Primary),
            TakeWeapon(data.Secondary),
            data.IDMelee,
            data.IDGrenade,
            data.IDMedkit,
            (byte)data.ActiveSlot,
        ];

    /// <summary>
    /// A missing weapon fails in Inner, but a missing melee weapon, grenade or medkit stays null.
    /// The slot is unboxed as the byte it was sent as and only then converted to the enum.
    /// </summary>
    private static PlayerWeaponData MakeLoadout(object?[] v) =>
        new(
            MakeWeapon(Inner(v[0])),
            MakeWeapon(Inner(v[1])),
            (short?)v[2],
            (short?)v[3],
            (short?)v[4],
            (Slot)(byte)v[5]!
        );

    /// <summary>
    /// Fifteen values in the order of Rule. RarityType is narrowed to a byte because the form
    /// declares one.
    /// </summary>
    private static object?[] TakeRule(BotRule r) =>
        [
            r.IsFriendly,
            r.PlayerLevel,
            r.PlayerBattleCount,
            r.DamageMod,
            r.HealthMod,
            r.DamageResistanceMod,
            r.MaxWeaponLevel,
            r.MinWeaponLevel,
            r.FovMod,
            r.RangeMod,
            r.RotationSpeed,
            r.FakeTargetsCount,
            (byte)r.RarityType,
            r.Id,
            r.Name,
        ];

    /// <summary>
    /// The floats go through Finite, so one bad modifier rejects the rule, and with it the BotData
    /// that contains it. A null name becomes an empty one.
    /// </summary>
    private static BotRule MakeRule(object?[] v) =>
        new()
        {
            IsFriendly = (bool)v[0]!,
            PlayerLevel = (byte)v[1]!,
            PlayerBattleCount = (byte)v[2]!,
            DamageMod = Finite(v[3]),
            HealthMod = Finite(v[4]),
            DamageResistanceMod = Finite(v[5]),
            MaxWeaponLevel = (byte)v[6]!,
            MinWeaponLevel = (byte)v[7]!,
            FovMod = (short)v[8]!,
            RangeMod = Finite(v[9]),
            RotationSpeed = Finite(v[10]),
            FakeTargetsCount = (int)v[11]!,
            RarityType = (BotRarityType)(byte)v[12]!,
            Id = (short)v[13]!,
            Name = (string?)v[14] ?? "",
        };

    /// <summary>
    /// Runs once for each player of a PointSyncHelper; a single value that isn't finite fails the
    /// whole point.
    /// </summary>
    private static PlayerInfo MakeCapturer(object?[] v) =>
        new()
        {
            Id = (int)v[0]!,
            totalCaptureProgress = Finite(v[1]),
            lastScoredProgress = Finite(v[2]),
            currentProgress = Finite(v[3]),
        };

    /// <summary>
    /// Rebuilds the Guid's fields from its bytes: 0 to 3 make the int, 4 to 5 and 6 to 7 the
    /// shorts, and the remaining eight stay single. For an id that begins 00112233-4455, the bytes
    /// start 33 22 11 00 55 44, and on a little-endian machine they read back as 0x00112233 and
    /// 0x4455.
    /// </summary>
    private static object?[] TakeIdentifier(Guid id)
    {
        byte[] b = id.ToByteArray();
        return
        [
            BitConverter.ToInt32(b),
            BitConverter.ToInt16(b, 4),
            BitConverter.ToInt16(b, 6),
            .. b.Skip(8).Cast<object?>(),
        ];
    }

    /// <summary>
    /// Skips the int and the two shorts. The Guid constructor insists on exactly eight bytes after
    /// them, which is what the form's last eight fields supply.
    /// </summary>
    private static Guid MakeIdentifier(object?[] v) =>
        new((int)v[0]!, (short)v[1]!, (short)v[2]!, [.. v.Skip(3).Cast<byte>()]);
}
