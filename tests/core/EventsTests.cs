/*
 * Checks how the static Events class treats its subscribers: order, removal, changes during a
 * raise, exceptions and arguments. The handlers A and B write letters into the shared list Heard,
 * and Take joins and empties it, so each assertion sees just the calls since the last Take.
 * Subscriptions outlive a test because the events are static, so a test must remove the handlers
 * it added or they would sound in later raises.
 */
using Xunit;

public class EventsTests
{
    private static readonly List<string> Heard = [];

    private static void A() => Heard.Add("a");

    private static void B() => Heard.Add("b");

    private static string Take()
    {
        string all = string.Concat(Heard);
        Heard.Clear();
        return all;
    }

    [Fact]
    public void HandlersRunInTheirOrderAndLeaveOneByOne()
    {
        Events.Replay(); // nobody has ever listened
        Events.OnReplay += A;
        Events.OnReplay += B;
        Events.OnReplay += A;
        Events.Replay();
        Assert.Equal("aba", Take());
        // Removal takes the last matching subscription: A, B, A becomes A, B, hence "ab" and not
        // "ba".
        Events.OnReplay -= A;
        Events.Replay();
        Assert.Equal("ab", Take());
        Events.OnReplay -= A;
        // The last A went one line above, so this removal finds nothing and must be harmless.
        Events.OnReplay -= A;
        Events.OnReplay -= B;
        Events.Replay();
        Assert.Equal("", Take());
    }

    [Fact]
    public void AChangeDuringARaiseHoldsFromTheNext()
    {
        void Once()
        {
            Heard.Add("1");
            // A raise walks the handler list as it stood at its start. Once removes itself and
            // adds B, yet the first raise still gives "1a"; the second runs A, then B.
            Events.onQuitBattle -= Once;
            Events.onQuitBattle += B;
        }
        Events.onQuitBattle += Once;
        Events.onQuitBattle += A;
        Events.QuitBattle();
        Assert.Equal("1a", Take());
        Events.QuitBattle();
        Assert.Equal("ab", Take());
        Events.onQuitBattle -= A;
        Events.onQuitBattle -= B;
    }

    [Fact]
    public void AFailureEndsTheRaiseAndReachesTheRaiser()
    {
        void Fail() => throw new InvalidOperationException();
        Events.OnChangeControl += A;
        Events.OnChangeControl += Fail;
        Events.OnChangeControl += B;
        // A has run, Fail throws out of the raise and B is not reached, so only "a" is heard.
        Assert.Throws<InvalidOperationException>(Events.ChangeControl);
        Assert.Equal("a", Take());
        Events.OnChangeControl -= Fail;
        Events.ChangeControl();
        Assert.Equal("ab", Take());
        Events.OnChangeControl -= A;
        Events.OnChangeControl -= B;
    }

    [Fact]
    public void EachHandlerGetsItsOwnHit()
    {
        var seen = new List<float>();
        void Halve(DamageInfo hit, VirtualPlayer victim)
        {
            seen.Add(hit.damage);
            // Halve is subscribed twice and alters its argument. If both calls shared one hit, the
            // second would record 5 and not 10.
            hit.damage /= 2;
        }
        Events.OnSendDamage += Halve;
        Events.OnSendDamage += Halve;
        Events.SendDamage(new() { damage = 10 }, new());
        Events.OnSendDamage -= Halve;
        Events.OnSendDamage -= Halve;
        Assert.Equal([10, 10], seen);
    }

    [Fact]
    public void SomeRaisesHaveTheirOwnWays()
    {
        Events.OnMyDeath += A;
        Events.MyPlayerKilled(null);
        Assert.Equal("a", Take());
        Events.OnMyDeath -= A;

        var ids = new List<short>();
        Events.OnShopSlotUpdated += ids.Add;
        // A null slot raises nothing, so ids holds just the 5 of the next call.
        Events.ShopSlotUpdate(null);
        Events.ShopSlotUpdate(5);
        Events.OnShopSlotUpdated -= ids.Add;
        Assert.Equal([5], ids);
    }
}
