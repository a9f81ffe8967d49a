/*
 * Pins down the results of small helpers: weapon damage by distance, time and text formatting,
 * list moves, rounding, ranking of players and a line-of-sight test. Most cases are plain calls
 * with an expected value, so the data rows carry the rules. The sight test is different: it builds
 * nodes in the running scene, steps the loop so that collider changes count, and destroys the
 * nodes at the end. Where LoggedErrors.Expect appears, it stands before the call whose error text
 * it names.
 */
using Xunit;

public class ExtensionTests
{
    /// <summary>
    /// Carries a damage table with a different figure for each ten units of distance, so a result
    /// tells which entry was read.
    /// </summary>
    private sealed class Gun : WeaponLogic
    {
        public Gun(WeaponType type, float distance)
        {
            ItemData = new() { Type = type };
            LevelData = new()
            {
                Distance = distance,
                Damage0 = 50,
                Damage10 = 40,
                Damage20 = 30,
                Damage30 = 20,
                Damage40 = 10,
            };
        }
    }

    /// <summary>
    /// Up to and including the weapon's own distance the table is read in whole tens: 24.9 and 25
    /// both give Damage20, 30. Past it a pistol drops straight to Damage40, 10, while a shotgun
    /// does nothing at 15.5 with a distance of 15.
    /// </summary>
    [Theory]
    [InlineData(WeaponType.Pistol, 25, 0, 50)]
    [InlineData(WeaponType.Pistol, 25, 10, 40)]
    [InlineData(WeaponType.Pistol, 25, 24.9f, 30)]
    [InlineData(WeaponType.Pistol, 25, 25, 30)]
    [InlineData(WeaponType.Pistol, 25, 25.1f, 10)]
    [InlineData(WeaponType.AssaultRifle, 90, 40, 10)]
    [InlineData(WeaponType.Shotgun, 15, 12, 40)]
    [InlineData(WeaponType.Shotgun, 15, 15.5f, 0)]
    public void DamageFallsWithTheDistance(WeaponType type, float range, float distance, int damage) =>
        Assert.Equal(damage, new Gun(type, range).GetDamageFromDistance(distance));

    /// <summary>
    /// The short form keeps one unit and cuts the rest: one day and two hours are 26h, and 5:59 is
    /// 5m, not 6m. The long form names days only when there are some.
    /// </summary>
    [Theory]
    [InlineData("1.02:03:04", "1 DAYS 02:03:04", "26h")]
    [InlineData("01:02:05", "01:02:05", "1h")]
    [InlineData("00:05:59", "00:05:59", "5m")]
    [InlineData("00:00:00", "00:00:00", "0s")]
    public void TimesAreWritten(string span, string full, string brief) =>
        Assert.Equal((full, brief), (TimeSpan.Parse(span).TimeSpanToString(), TimeSpan.Parse(span).GetShortString()));

    [Fact]
    public void SecondsAreThoseOfTheClockThatIsGiven()
    {
        // The fraction is cut, so 59.9 seconds give 59. The Local kind brings no time zone shift,
        // otherwise the result would depend on the machine.
        Assert.Equal(59, new DateTime(1970, 1, 1, 0, 0, 59, 900, DateTimeKind.Local).ToUnixTime());
        Assert.Equal(new DateTime(1970, 1, 2), 86400L.FromUnixTime());
    }

    [Fact]
    public void TextsAreCleanedAndRead()
    {
        Assert.Equal("red", "[ff0000]red[-]".CleanBBCode());
        Assert.Equal("", ((string?)null).CleanBBCode());
        // Three placeholders give 2 because index 2 is missing between 1 and 3; counting the
        // braces would give 3.
        Assert.Equal(2, "{0} of {1}, {3}".GetArgumentsCount());
        // Names are matched without regard to case, and an unknown one throws instead of giving a
        // default.
        Assert.Equal(WeaponType.SMG, "smg".ToEnum<WeaponType>());
        Assert.Throws<ArgumentException>(() => "bow".ToEnum<WeaponType>());
    }

    /// <summary>
    /// The index refers to the list before the move. Moving "a" to 2 puts it before "c", which
    /// stood at 2, giving "bacd"; 4, the length of the list, puts the element at the end.
    /// </summary>
    [Theory]
    [InlineData("a", 2, "bacd")]
    [InlineData("d", 1, "adbc")]
    [InlineData("b", 4, "acdb")]
    public void AnElementMovesBeforeTheOneThere(string element, int index, string expected)
    {
        List<string> list = ["a", "b", "c", "d"];
        list.Move(element, index);
        Assert.Equal(expected, string.Concat(list));
    }

    [Fact]
    public void ListsAreShuffledWhole()
    {
        LoggedErrors.Expect("list of Int32 is Empty");
        List<int> list = [.. Enumerable.Range(0, 50)];
        list.Shuffle();
        // Sorting the result must give 0 to 49 again, which shows that no element was lost or
        // doubled. The order itself is random and is not checked.
        Assert.Equal(Enumerable.Range(0, 50), list.Order());
        // An empty array gives default(int), 0, in place of an exception.
        Assert.Equal(0, Array.Empty<int>().GetRandomElement());
    }

    [Fact]
    public void NumbersAreRoundedAndClamped()
    {
        // Halves go to the even neighbour: 2.5 gives 2, but 3.5 gives 4.
        Assert.Equal([2f, 4f, -2f, 0f], ((float[])[2.5f, 3.5f, -2.5f, 0.49f]).Select(value => value.Rounded()));
        Assert.Equal(
            (-3f, 3f, 2f),
            (CustomExtensions.ClampAbs(-5f, 3), CustomExtensions.ClampAbs(5, -3), CustomExtensions.ClampAbs(2f, 3))
        );
        Assert.Equal(new Vector3(0, 0, 2), new Vector3(0, 0, 5).SetMagnitude(2));
        Assert.Equal(
            (false, false, true),
            (
                Vector3.Zero.IsValidAndValuable(),
                new Vector3(float.NaN, 1, 1).IsValidAndValuable(),
                Vector3.One.IsValidAndValuable()
            )
        );
    }

    /// <summary>
    /// A negative result puts x first, so the higher number leads. Leaving outweighs the number: 10
    /// against 5 gives 1 once x has left. Equal numbers give 0 even if one player left, and so do
    /// two players who have both left.
    /// </summary>
    [Theory]
    [InlineData(10, 5, false, false, -1)]
    [InlineData(10, 5, true, false, 1)]
    [InlineData(10, 5, false, true, -1)]
    [InlineData(5, 10, false, true, -1)]
    [InlineData(7, 7, true, false, 0)]
    [InlineData(10, 5, true, true, 0)]
    public void WhoLeftRanksBehindWhoStayed(int x, int y, bool xLeft, bool yLeft, int expected) =>
        Assert.Equal(expected, PlayerComparer.ComparePlayersByParameter(x, y, xLeft, yLeft));

    [Fact]
    public void ATriggerTurnsWithEachReading()
    {
        var trigger = new Utils.Core.Trigger(false);
        // Reading Value flips it, so the three reads differ, and a read added anywhere, even in a
        // debugger, changes the next answer.
        Assert.Equal((false, true, false), (trigger.Value, trigger.Value, trigger.Value));
        // A stored value of another type counts as absent: "text" can't be an int, so the default
        // 5 comes back.
        Assert.Equal(5, new Bundle { ["level"] = "text" }.GetValueOrDefault("level", 5));
    }

    [Fact]
    public void NumbersHaveTheirTextsReady()
    {
        LoggedErrors.Expect("No digit 10001");
        // The texts are prepared by this component, so it must be added before GetDigit is asked.
        new Node().Add<StringContainer>();
        Assert.Equal(
            ("-10000", "0", "10001"),
            (StringContainer.GetDigit(-10000), StringContainer.GetDigit(0), StringContainer.GetDigit(10001))
        );
        // Being the same object shows that the text is kept and not built anew for each call.
        Assert.Same(StringContainer.GetDigit(42), StringContainer.GetDigit(42));
    }

    [Fact]
    public void SeeingNeedsTheRightDirectionAndNoWall()
    {
        Tasks.Enter();
        Node looker = new("looker"),
            target = new("target") { LocalPosition = new(0, 0, 10) },
            wall = new("wall") { LocalPosition = new(0, 0, 5) };
        target.Add<SphereCollider>();
        // The wall stands halfway to the target but is switched off, so the first look passes
        // through.
        wall.Add<BoxCollider>().Enabled = false;
        Loop.Frame(0.02f);
        Assert.True(target.IsInFrontOf(looker, true, 60));
        wall.Get<BoxCollider>()!.Enabled = true;
        // The frame lets the collider's new state take effect before the next look.
        Loop.Frame(0.02f);
        Assert.Equal((false, true), (target.IsInFrontOf(looker, true, 60), target.IsInFrontOf(looker, false, 60)));
        looker.Turn(new(0, 31, 0));
        // The angle is the full width of the view. Turned by 31 degrees, the target lies outside
        // half of 60, which is 30, but inside half of 64, which is 32.
        Assert.Equal((false, true), (target.IsInFrontOf(looker, false, 60), target.IsInFrontOf(looker, false, 64)));
        foreach (Node node in (Node[])[looker, target, wall])
            node.Destroy();
        Loop.Frame(0);
    }
}
