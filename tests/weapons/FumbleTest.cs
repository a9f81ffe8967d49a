using Xunit;

/// <summary>Presses the weapon keys in random order and at random moments, also just before the player dies.</summary>
public sealed class FumbleTest : IDisposable
{
    private static readonly Key[] Actions = [Key.One, Key.Two, Key.V, Key.G, Key.H, Key.R, Key.Space];
    private static readonly string[] Others = ["aim", "don't aim", "fire", "pick up", "die"];

    private readonly Yard _yard = new();

    public void Dispose() => _yard.Dispose();

    private PlayerController Me => _yard.Me;
    private WeaponController Weapons => Me.WeaponController;

    [Fact]
    public void HoweverHeFumblesHeEndsWithOneWeaponThatFires()
    {
        _yard.Stand(0, -14);
        Loop.Run(2);
        foreach (UserConsumable? stock in new[] { DB.Grenades.GetUserItem(10), DB.MedKits.GetUserItem(2) })
            if (stock is not null)
                stock.Count = 1000;
        string rest = Pose();
        foreach (int seed in Enumerable.Range(0, 40))
        {
            string story = Fumble(new(seed));
            Keys.ReleaseMouse(0);
            Keys.ReleaseMouse(1);
            Loop.Run(5);
            if (Me.IsDead)
                Events.Replay();
            Loop.Run(6);
            Assert.True(Pose() == rest, $"After {story}: {Pose()} instead of {rest}");
            int rounds = Weapons.CurrentWeapon!.Ammo.InClip;
            Keys.PressMouse(0);
            Loop.Run(0.5f);
            Keys.ReleaseMouse(0);
            Assert.True(rounds == 0 || Weapons.CurrentWeapon.Ammo.InClip < rounds, $"After {story} it doesn't fire");
            Loop.Run(3);
        }
        Assert.Equal(0, _yard.Errors);
    }

    [Fact]
    public void WhoDiesWhileHeTakesAWeaponHasOneInHisNextLife()
    {
        _yard.Stand(0, -14);
        Loop.Run(2);
        string rest = Pose();
        for (float moment = 0.05f; moment < 1.5f; moment += 0.1f)
        {
            Yard.Press(Key.V);
            Loop.Run(0.2f);
            PickUp();
            Loop.Run(moment);
            Die();
            Loop.Run(5);
            Events.Replay();
            Loop.Run(4);
            Assert.True(Pose() == rest, $"{moment:0.00} s after it: {Pose()}");
        }
    }

    private void PickUp() => Weapons.ChangeWeapon(Slot.Primary, new([], 8, 1), true, null);

    private void Die() =>
        Me.GetDamage(
            new(1e6f, DamageType.Common, Me.Node.Position, GetterType.Common, Me.VirtualPlayer.Id, 1, 0, true)
        );

    private string Fumble(Random random)
    {
        var story = new List<string>();
        for (int i = 0; i < 7; i++)
        {
            int chosen = random.Next(12);
            if (chosen < 7)
                Yard.Press(Actions[chosen = random.Next(Actions.Length)]);
            else if (chosen == 7)
                Keys.PressMouse(1);
            else if (chosen == 8)
                Keys.ReleaseMouse(1);
            else if (chosen == 9)
                Keys.PressMouse(0);
            else if (chosen == 10 && !Me.IsDead)
                PickUp();
            else if (random.Next(2) == 0)
                Die();
            float wait = random.NextSingle() * 0.9f;
            Loop.Run(wait);
            story.Add($"{(chosen < 7 ? Actions[chosen].ToString() : Others[chosen - 7])} {wait:0.0}");
        }
        return string.Join(", ", story);
    }

    /// <summary>What must be as it was: hands, eyes, and one weapon.</summary>
    private string Pose()
    {
        Animator arms = Me.animator.Animator!;
        Node hands = Me.CharacterBody!;
        string flags = string.Concat(((string[])["IsScope", "StopWalking", "IsReload", "IsDead"]).Where(arms.GetBool));
        return $"{Weapons.WeaponPointRight!.Children.Count} in the hand, shown {Weapons.CurrentWeapon is { Node.ActiveInScene: true, isActive: true }}, busy {Me.Inventory!.EquipInProgress || Weapons.Hands.IsLocked || Weapons.ExplosiveInAction}, "
            + $"lens {Me.camerasHandler!.PlayerCamera.FieldOfView:0}, hands {hands.LocalPosition:0.00} {hands.Parent!.LocalPosition:0.00} {flags}";
    }
}
