/*
 * Checks promo codes, loot boxes and nicknames, each test on a server of its own. Codes come from
 * promo-codes.txt in the server's data folder, which the tests write while the server runs, so new
 * codes must work without a restart. Redeem parses the promo reply, while refusals elsewhere are
 * compared as bare codes from Post.
 */
using Halcyon.Promo;
using Xunit;

namespace Tests.Services;

public sealed class GiftTests
{
    private static Task<PromoResponse> Redeem(Caller player, string code) =>
        player.Ask<PromoResponse>(RoutePath.Promo.GetPromo, ("promoCode", code));

    [Fact]
    public async Task APromoCodePaysEachPlayerOnce()
    {
        await using Served served = await Served.Start();
        Caller ann = await new Caller(served).SignIn("ann");
        Assert.Equal(PromoStatus.NotFound, (await Redeem(ann, "WELCOME")).Status);
        // A line holds a code, a reward id and optionally a last day; # starts a comment, so
        // #HIDDEN is no code. A date in another format or an unknown reward makes a code NotFound.
        File.WriteAllLines(
            Path.Combine(served.Data, "promo-codes.txt"),
            ["WELCOME 241 # 150 cash", "#HIDDEN 241", "OLD 241 2020-01-01", "TYPO 241 01.01.2020", "NOTHING 9999"]
        );

        // Both requests name the same code despite case and spaces, and only one may be paid.
        // Either can win, hence the sorting.
        PromoResponse[] atOnce = await Task.WhenAll(Redeem(ann, "WELCOME"), Redeem(ann, " welcome "));
        Assert.Equal([PromoStatus.Verified, PromoStatus.AlreadyUsed], atOnce.Select(reply => reply.Status).Order());
        await served.Restart();
        foreach (
            var (code, status) in new[]
            {
                ("WELCOME", PromoStatus.AlreadyUsed),
                ("OLD", PromoStatus.Overdue),
                ("#HIDDEN", PromoStatus.NotFound),
                ("TYPO", PromoStatus.NotFound),
                ("NOTHING", PromoStatus.NotFound),
            }
        )
            Assert.Equal((code, status), (code, (await Redeem(ann, code)).Status));
        // The starting 500 plus one payment of 150; a second payment would give 800.
        Assert.Equal(500 + 150, (await ann.Ask<User>(RoutePath.Users.GetUserProfile)).SoftCurrencyCount);
        Assert.Equal(PromoStatus.Verified, (await Redeem(await new Caller(served).SignIn("lee"), "WELCOME")).Status);
    }

    [Fact]
    public async Task ALootBoxOpensOnce()
    {
        await using Served served = await Served.Start();
        Caller ann = await new Caller(served).SignIn("ann");
        File.WriteAllText(Path.Combine(served.Data, "promo-codes.txt"), "CASE 243");
        await Redeem(ann, "CASE");

        var opened = await ann.Ask<ChangesProfileResponse>(RoutePath.LootBoxes.Open, ("rewardId", 3));
        // The emptied box is still reported, with count 0.
        Assert.Equal((0, 250), (opened.LootBoxes.Single().Count, opened.CurrencyChanges.Single().SoftcurrencyCount));
        // Box 3 has just been used up; the other two were not granted here.
        foreach (int notHeld in new[] { 3, 1, 101 })
            Assert.Equal("8100", await ann.Post(RoutePath.LootBoxes.Open, ("rewardId", notHeld)));
    }

    [Fact]
    public async Task ANameNeedsAVisibleCharacter()
    {
        await using Served served = await Served.Start();
        Caller ann = await new Caller(served).SignIn("ann");
        // Zero-width spaces and Hangul fillers aren't white space to .NET, so trimming alone would
        // let them pass as a name.
        foreach (string blank in new[] { "   ", "\u200B\u200B", "\u3164\u3164" })
            Assert.Equal("5111", await ann.Post(RoutePath.Core.ChangeNick, ("nick", blank)));
        Assert.Equal("0", await ann.Post(RoutePath.Core.ChangeNick, ("nick", "Ann Lee")));
    }
}
