/*
 * Builds each character of the catalog below a studio node and checks its body parts, hands,
 * animators, pictures, skins and drawing cost, then times a reload animation against the duration
 * asked for. The constructor fills the game data that DB and PrefabLoader are asked about, and
 * Dispose destroys the studio. In the catalog test, misses gather in _wrong through Expect and are
 * asserted together at the end.
 */
using Tests.Data;
using Xunit;

/// <summary>Checks that the content has everything that the catalogs name for each character.</summary>
public sealed class FigureTests : IDisposable
{
    private readonly List<string> _wrong = [];
    private readonly Node _studio = new("Studio");

    public FigureTests() => GameData.Fill(new() { Level = 3 });

    public void Dispose() => _studio.Destroy();

    private void Expect(bool holds, string what)
    {
        if (!holds)
            _wrong.Add(what);
    }

    /// <summary>
    /// Three indices make one triangle. With far set the coarse meshes are counted instead, and a
    /// mesh without a coarse one ends the test with an exception.
    /// </summary>
    private static int Triangles(Node figure, bool far) =>
        figure.GetAllBelow<MeshRenderer>().Sum(r => (far ? r.Mesh!.Coarse! : r.Mesh!).Indices.Length / 3);

    [Fact]
    public void EveryCharacterCanBeSeenHitArmedAndDressed()
    {
        foreach (Character character in DB.Characters.AllItems)
        {
            string name = character.Prefab;
            // All later checks need the body, so a character without one is noted and skipped.
            if (PrefabLoader.GetThirdPersonCharacter(name, _studio, null) is not { } body)
            {
                _wrong.Add($"{name} has no body");
                continue;
            }
            // Counts the parts that can be hit while he stands: an enabled collider on a node that
            // has no Body of its own.
            Expect(
                body.GetAllBelow<DamageGetterPlayer>()
                    .Count(part => part.Get<Body>() is null && part.Get<Collider>() is { Enabled: true }) == 11,
                $"{name} can't be hit everywhere"
            );
            // The parts for falling are counted even where they are inactive, and there must be 11
            // of them as well.
            Expect(body.GetAllBelow<Body>(inactive: true).Count == 11, $"{name} can't fall");
            Expect(
                body.Find("WeaponPointRight") is not null && body.Find("WeaponPointLeft") is not null,
                $"{name} has no hands for a weapon"
            );
            // Null stands for empty hands, which need an animator just like the three weapon
            // types.
            foreach (
                Weapon? weapon in (Weapon?[])
                    [
                        null,
                        new() { Type = WeaponType.Pistol },
                        new() { Type = WeaponType.SMG },
                        new() { Type = WeaponType.AssaultRifle },
                    ]
            )
                Expect(
                    PrefabLoader.GetWarriorAnimatorController(name, weapon, arms: false) is not null,
                    $"{name} doesn't know how to hold a {weapon?.Type}"
                );
            Expect(
                PrefabLoader.GetCharacterPortrait(name) is not null
                    && PrefabLoader.GetCharacterIcon(name) is not null
                    && PrefabLoader.GetCharacterIcon_LEGACY(name) is not null,
                $"{name} has no picture"
            );
            Expect(
                PrefabLoader.GetUltaIcon(name) is not null && PrefabLoader.GetUltaShineIcon(name) is not null,
                $"{name}'s ability has no picture"
            );
            foreach (CharacterSkin skin in character.AvailableSkins)
            {
                // Only a skin for the body changes what the player sees of himself, so only this
                // slot needs a first-person model with hands.
                if (skin.Slot == SkinSlot.Body)
                    Expect(
                        PrefabLoader.GetFirstPersonCharacter(name, skin.Id, _studio)?.Get<HandsController>()
                            is not null,
                        $"{skin.Name} has no arms"
                    );
                // The default skin needs no material of its own. Any other is looked up by
                // character, slot and prefab, joined by underscores and ending in "_Battle".
                Expect(
                    skin.Default
                        || PrefabLoader.GetCharacterMaterial($"{name}_{skin.Slot}_{skin.Prefab}_Battle") is not null,
                    $"{skin.Name} looks like the first skin"
                );
            }
            Expect(
                character.AvailableSkins.GroupBy(skin => skin.Slot).All(slot => slot.Count() >= 2),
                $"{name} has too few skins"
            );
            // The Recruit is the yardstick for both the fine and the coarse meshes: if his have
            // 10,000 triangles, another character may have 12,000.
            Node recruit = PrefabLoader.GetThirdPersonCharacter("Recruit", _studio, null)!;
            foreach (bool far in (bool[])[false, true])
                Expect(
                    Triangles(body, far) <= 1.2f * Triangles(recruit, far),
                    $"{name} costs too much to draw: {Triangles(body, far)} triangles, {Triangles(recruit, far)} of the Recruit"
                );
        }
        Assert.Equal("", string.Join('\n', _wrong));
    }

    [Theory]
    [InlineData(1.5f)]
    [InlineData(3.3f)]
    public void ABodyReloadsAsLongAsItsWeaponTakes(float seconds)
    {
        Animator body = PrefabLoader.GetThirdPersonCharacter("Recruit", _studio, null)!.Get<Animator>()!;
        var moves = _studio.Add<CharacterAnimator>();
        moves.Init(body);
        // The duration is set before the trigger, so the reload that starts has the length under
        // test.
        moves.ReloadTime = seconds;
        moves.ReloadTrigger();
        float took = 0;
        // One frame has to pass before the state is read, since the trigger may not have taken
        // effect yet. If the reload never starts, the loop ends at 0.05 s and misses the range,
        // and 5 s stop one that never ends.
        do
        {
            Loop.Frame(0.05f);
            took += 0.05f;
        } while (body.StateOf(1) == "Reload" && took < 5);
        // The body may leave the state up to 0.5 s early but only 0.1 s late: 3.3 s allows 2.8 to
        // 3.4.
        Assert.InRange(took, seconds - 0.5f, seconds + 0.1f);
    }
}
