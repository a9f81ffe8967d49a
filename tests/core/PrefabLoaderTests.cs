/*
 * Checks how PrefabLoader turns content into weapons and battle controllers. Prefabs are written
 * as text for each test, and TypeRegistry must learn this assembly first, since the texts name the
 * nested classes PlainMatch and CopyWitness as components. The weapon test looks at the state of a
 * copy at the moment it wakes; the mode test looks at which controller is chosen.
 */
using Xunit;

public sealed class PrefabLoaderTests : IDisposable
{
    private readonly OwnContent _content = new();

    public void Dispose() => _content.Dispose();

    /// <summary>
    /// Does nothing; its type alone shows that the DeathMatch prefab was used.
    /// </summary>
    public sealed class PlainMatch : BaseBattleController
    {
        public override void Init() { }

        public override void OpenPauseMenu() { }

        public override void OnPointsChange() { }

        public override void HandleBots() { }

        public override void SetBattleTarget() { }
    }

    public sealed class CopyWitness : Component
    {
        public string Seen = "";

        /// <summary>
        /// Records path, layer and position on waking, so a loader that placed the copy only
        /// afterwards would leave the wrong text here.
        /// </summary>
        protected override void OnWake() => Seen = $"{Node} {Node.Layer} {Node.LocalPosition}";
    }

    [Fact]
    public void ACopyIsInItsPlaceBeforeItWakes()
    {
        LoggedErrors.Expect("can't create weapon Bow");
        TypeRegistry.Add(typeof(PrefabLoaderTests).Assembly);
        _content.Write(
            "Equipment/Firearm/Weapon/Prefab/Rifle",
            """<Object Position="1 2 3" Layer="4"><CopyWitness/></Object>"""
        );
        var hand = new Node("hand") { Layer = 18 };
        var rifle = new Weapon { Name = "Old rifle", Prefab = "Rifle" };
        // The hand wins over the file: layer 18 replaces 4 and the position 1 2 3 becomes zero.
        // The node is named after the prefab, Rifle, not after the weapon.
        Assert.Equal($"hand/Rifle 18 {Vector3.Zero}", PrefabLoader.GetFirearm(rifle, hand)!.Get<CopyWitness>()!.Seen);
        // A prefab name that climbs out of its folder gives null, even though the call above found
        // a Rifle.
        Assert.Null(PrefabLoader.GetFirearm(new Weapon { Prefab = "../Rifle" }, hand));
        Assert.False(
            PrefabLoader.TryGetShopWeaponFirearm(new Weapon { Name = "Bow", Prefab = "Bow" }, null, hand, out _)
        );
    }

    [Theory]
    [InlineData(BattleModeType.TeamClassic)]
    [InlineData(BattleModeType.Undefined)]
    [InlineData(BattleModeType.Tutorial)]
    public void AModeWithoutRulesOfItsOwnIsPlayedAsTheClassicOne(BattleModeType mode)
    {
        // Tutorial logs an error before it falls back, while the other two modes fall back
        // silently.
        if (mode == BattleModeType.Tutorial)
            LoggedErrors.Expect("Haven't any battle controllers");
        TypeRegistry.Add(typeof(PrefabLoaderTests).Assembly);
        _content.Write("UI/Battle/GameMods/TeamMods/DeathMatch", "<Object><PlainMatch/></Object>");
        Assert.IsType<PlainMatch>(PrefabLoader.GetBattleController(null, mode));
    }
}
