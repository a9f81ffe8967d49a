/*
 * Drives a player through random or badly timed key presses and checks that his hands come back to
 * the state they started in. One test plays 40 seeded stories for a character, where Fumble acts a
 * story out and returns it as text for the failure message. The other kills the player at growing
 * delays after a pick-up. Both take Pose once at rest, compare later poses with it as strings, and
 * revive a dead player with Events.Replay before they look again.
 */
using Xunit;

/// <summary>Presses the weapon keys in random order and at random moments, also just before the player dies.</summary>
public sealed class FumbleTest : IDisposable
{
    private static readonly Key[] Actions = [Key.One, Key.Two, Key.V, Key.G, Key.H, Key.R, Key.Space, Key.Q];
    /// <summary>
    /// Fumble maps the draws 8 to 14 onto this list, so its limit of 15 has to stay the sum of both
    /// array lengths. A draw of 9, for example, gives "don't aim".
    /// </summary>
    private static readonly string[] Others = ["aim", "don't aim", "fire", "pick up", "hold Q", "pulse", "die"];

    /// <summary>
    /// Made in the test bodies, because the theory passes its own character and stock. Dispose
    /// needs it to be set.
    /// </summary>
    private Yard _yard = null!;

    public void Dispose() => _yard.Dispose();

    private PlayerController Me => _yard.Me;
    private WeaponController Weapons => Me.WeaponController;

    [Theory]
    [InlineData("Recruit", 10, 2)]
    [InlineData("Assault", 11, 3)]
    [InlineData("Emma", 10, 4)]
    [InlineData("Healer", 11, 2)]
    [InlineData("Claymore", 10, 3)]
    [InlineData("Viper", 11, 4)]
    public void HoweverHeFumblesHeEndsWithOneWeaponThatFires(string character, short grenade, short medkit)
    {
        const int stock = 1000;
        _yard = new(character: character, grenade: grenade, medkit: medkit, stock: stock);
        _yard.Stand(0, -14);
        _yard.ShowHud();
        string rest = Pose();
        foreach (int seed in Enumerable.Range(0, 40))
        {
            _yard.Charge();
            TrainingYard.HurtPlayer(Me.DamageResister.Armor + 100); // so that any medkit has something to mend
            string story = Fumble(new(seed));
            // A story can end with Q or a mouse button still down, which would carry over into the
            // pose and the next seed.
            Keys.Release(Key.Q);
            Keys.ReleaseMouse(0);
            Keys.ReleaseMouse(1);
            Loop.Run(5);
            if (Me.IsDead)
                Events.Replay();
            Loop.Run(7);
            Assert.True(Pose() == rest, $"After {story}: {Pose()} instead of {rest}");
            int rounds = Weapons.CurrentWeapon!.Ammo.InClip;
            Keys.PressMouse(0);
            Loop.Run(0.5f);
            Keys.ReleaseMouse(0);
            // An empty clip can't show a shot, so zero rounds pass.
            Assert.True(rounds == 0 || Weapons.CurrentWeapon.Ammo.InClip < rounds, $"After {story} it doesn't fire");
            Loop.Run(3);
        }
        // The upper bound of 997 shows that the stories really spent grenades, the lower one that
        // the count hasn't ended below zero.
        Assert.InRange(DB.Grenades.GetUserItem(grenade)!.Count, 0, stock - 3);
        Assert.InRange(DB.MedKits.GetUserItem(medkit)!.Count, 0, stock - 3);
        Assert.Equal(0, _yard.Errors);
    }

    [Fact]
    public void WhoDiesWhileHeTakesAWeaponHasOneInHisNextLife()
    {
        _yard = new();
        _yard.Stand(0, -14);
        Loop.Run(2);
        string rest = Pose();
        // Fifteen moments from 0.05 s to 1.45 s, so that death falls at different stages of the
        // change.
        for (float moment = 0.05f; moment < 1.5f; moment += 0.1f)
        {
            Yard.Press(Key.V);
            Loop.Run(0.2f);
            PickUp();
            Loop.Run(moment);
            _yard.Die();
            Loop.Run(5);
            Events.Replay();
            Loop.Run(4);
            Assert.True(Pose() == rest, $"{moment:0.00} s after it: {Pose()}");
        }
    }

    private void PickUp() => Weapons.ChangeWeapon(Slot.Primary, new([], 8, 1), true, null);

    /// <summary>
    /// The same seed gives the same steps and waits. A pick-up drawn while the player is dead does
    /// nothing, yet it still stands in the story.
    /// </summary>
    private string Fumble(Random random)
    {
        var story = new List<string>();
        for (int i = 0; i < 7; i++)
        {
            int chosen = random.Next(15);
            string step = chosen < Actions.Length ? Actions[chosen].ToString() : Others[chosen - Actions.Length];
            if (chosen < Actions.Length)
                Yard.Hold(Clock.FixedStep, Actions[chosen]);
            else if (step == "aim")
                Keys.PressMouse(1);
            else if (step == "don't aim")
                Keys.ReleaseMouse(1);
            else if (step == "fire")
                Keys.PressMouse(0);
            else if (step == "pick up" && !Me.IsDead)
                PickUp();
            else if (step == "hold Q")
                Keys.Press(Key.Q);
            else if (step == "pulse")
                Me.ultimate.UltimateScenario.Disable(1);
            else if (step == "die")
                _yard.Die();
            float wait = random.NextSingle() * 0.9f;
            Loop.Run(wait);
            story.Add($"{step} {wait:0.0}");
        }
        return string.Join(", ", story);
    }

    /// <summary>What must be as it was: hands, eyes, and one weapon.</summary>
    private string Pose()
    {
        // Numbers are rounded so that tiny differences don't count, and only animator flags that
        // are set appear by name. A model left behind shows as a higher count in the hand.
        Animator arms = Me.animator.Animator!;
        Node hands = Me.CharacterBody!;
        string flags = string.Concat(((string[])["IsScope", "StopWalking", "IsReload", "IsDead"]).Where(arms.GetBool));
        return $"{Weapons.WeaponPointRight!.Children.Count} in the hand, shown {Weapons.CurrentWeapon is { Node.ActiveInScene: true, isActive: true }}, busy {Me.Inventory!.EquipInProgress || Weapons.Hands.IsLocked || Weapons.ExplosiveInAction}, "
            + $"lens {Me.camerasHandler!.PlayerCamera.FieldOfView:0}, hands {hands.LocalPosition:0.00} {hands.Parent!.LocalPosition:0.00} {arms.StateOf(1)} {flags}, arc {Me.trajectory!.Enabled}, bonus {Me.Inventory.PrimaryLogic!.DamageMultiplier.Value}";
    }
}
