/*
 * Covers the three kinds of observable value. A Parameter stores a base number and applies its
 * modifiers when it is read, a BoundedParameter keeps its number between two limits, and a
 * ReactiveParameter reports writes to listeners. The tests write through the public members and
 * compare both the value read back and the events that were raised.
 */
using Xunit;

public class ParameterTests
{
    [Fact]
    public void AStatIsReadThroughItsModifiersInTheirOrder()
    {
        // Modifiers apply in the order they were added: (10 + 5) * 2 is 30, but 10 * 2 + 5 is 25.
        // Percent adds a share, so 50 turns 10 into 15.
        foreach (
            (IModifyStrategy[] modifiers, float expected) in ((IModifyStrategy[], float)[])
                [
                    ([], 10),
                    ([new Add(5), new Multiply(2)], 30),
                    ([new Multiply(2), new Add(5)], 25),
                    ([new Percent(50)], 15),
                ]
        )
        {
            var stat = new Parameter(10);
            foreach (IModifyStrategy modifier in modifiers)
                stat.Modify(modifier);
            Assert.Equal(expected, stat.Value);
        }
    }

    [Fact]
    public void ModifiersGoByEqualityAndWritesDontSeeThem()
    {
        var stat = new Parameter(10);
        var changes = new List<(float, float)>();
        // The event carries stored numbers without modifiers. Modify raises nothing, Plus moves 10
        // to 15, Change doubles the stored 15 to 30, and writing 30 again is still reported.
        // Reading then gives 30 * 2 = 60.
        stat.ValueChanged += (_, change) => changes.Add((change.oldValue, change.newValue));
        stat.Modify(new Multiply(2));
        stat.Plus(5);
        stat.Change(new Percent(100));
        stat.Value = 30;
        Assert.Equal((60, "(10, 15) (15, 30) (30, 30)"), (stat.Value, string.Join(' ', changes)));
        // No modifier equals Add(2), so nothing changes. The new Multiply(2) below does remove the
        // earlier one, because they are compared by content and not by reference.
        stat.Remove(new Add(2));
        Assert.Equal(60, stat.Value);
        stat.Remove(new Multiply(2));
        Assert.Equal(30, stat.Value);
    }

    [Theory]
    [InlineData(12, 10, 1)]
    [InlineData(-1, 0, 0)]
    [InlineData(float.NaN, 0, 0)]
    [InlineData(4, 4, 0.4f)]
    public void ABoundedStatStaysBetweenItsBounds(float written, float stored, float share)
    {
        var stat = new BoundedParameter(5, 0, 10);
        stat.Set(written);
        Assert.Equal((stored, share, stored == 0, stored == 10), (stat.Value, stat.Normalize, stat.IsMin, stat.IsMax));
    }

    [Fact]
    public void ABadStartIsClampedAndEqualBoundsAreEmpty()
    {
        LoggedErrors.Expect("Value not in range");
        Assert.Equal(10, new BoundedParameter(12, 0, 10).Value);
        // With equal bounds the share would be 0 / 0, so it has to come out as 0 and not NaN.
        Assert.Equal(0, new BoundedParameter(0, 0, 0).Normalize);
    }

    [Fact]
    public void AReactiveValueTellsOnlyOfChanges()
    {
        var heard = new List<string>();
        var name = new ReactiveParameter<string?>(null);
        // The listener reads name.Value too, which proves that the new value is stored before the
        // event. The first write is reported although null replaces null; the second "a" is
        // silent.
        name.OnValueChange += (before, now) => heard.Add($"{before ?? "-"}>{now ?? "-"}={name.Value ?? "-"}");
        foreach (string? value in (string?[])[null, "a", "a", "b"])
            name.Value = value;
        Assert.Equal("->-=- ->a=a a>b=b", string.Join(' ', heard));
        // Release drops the listeners, so "c" leaves the count at 3.
        name.Release();
        name.Value = "c";
        Assert.Equal(3, heard.Count);
        Assert.Equal(
            (7, 0),
            (new ReactiveParameter<int>(7).Value, new Logic.Parameters.ReactiveParameter<int>(7).Value)
        );
    }
}
