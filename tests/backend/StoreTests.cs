/*
 * Each test gets its own server and its own signed-in player, since xUnit makes a new instance of
 * the class per test and calls InitializeAsync first. The tests use the routes as a game would,
 * while Change writes straight to the stored player to set up balances, offers, wins or past
 * times. Refusals come back as a bare number in the body, so Buy, Watch and SignIn return the raw
 * text and leave it to the test to compare or parse it.
 */
using Backend;
using Halcyon.Auth;
using Xunit;

namespace Tests.Services;

/// <summary>Tests the routes of the store, the adverts, the offerwall and the accounts.</summary>
public sealed class StoreTests : IAsyncLifetime
{
    private const short CashRule = 11;
    private const short RussianCashRule = 21;
    private const short ChestRule = 15;

    /// <summary>
    /// Set in InitializeAsync, which runs before the test body, so neither field is null there.
    /// </summary>
    private Served _served = null!;
    private Caller _player = null!;

    public async ValueTask InitializeAsync()
    {
        _served = await Served.Start();
        _player = await new Caller(_served).SignIn("buyer");
    }

    public ValueTask DisposeAsync() => _served.DisposeAsync();

    /// <summary>
    /// Reads the player, changes him and saves him, past the routes and their checks. The database
    /// is fetched on each call, so none is held across a Restart.
    /// </summary>
    private void Change(Action<Player> change)
    {
        Database database = _served.Service<Database>();
        Player player = database.Player(_player.UserId)!;
        change(player);
        database.Save(player);
    }

    private Task<User> Profile() => _player.Ask<User>(RoutePath.Users.GetUserProfile);

    private Task<int> Balance() => _player.Ask<int>(RoutePath.Store.GetBalance);

    private Task<string> Buy(string product) => _player.Post(RoutePath.Store.Buy, ("product", product));

    [Fact]
    public async Task APackIsPaidOnceAlsoWhenItsRequestComesAgainAfterARestart()
    {
        // The first look at the balance pays the allowance of the day. Doing it now keeps the
        // hundred vouchers set next from being topped up later.
        await Balance();
        Change(player => player.Vouchers = 100);
        int gold = (await Profile()).HardCurrencyCount;

        // The id marks the two requests as the same one. The second comes after a restart, so the
        // receipt must have been stored to be given again.
        _player.Headers[DefaultParamsWeb.CapRequestId] = "once";
        string receipt = await Buy("gold_pack_1");
        await _served.Restart();
        Assert.Equal(receipt, await Buy("gold_pack_1"));
        _player.Headers.Remove(DefaultParamsWeb.CapRequestId);

        // Without the repeated id this is a new purchase, and it is refused because one voucher is
        // left.
        Assert.Equal("9210", await Buy("gold_pack_1"));
        Assert.Equal("9100", await Buy("gold_pack_7"));
        // The pack costs 99 of the 100 vouchers and brings 50 gold, once, although it was asked
        // for three times.
        Assert.Equal((1, gold + 50), (await Balance(), (await Profile()).HardCurrencyCount));
        Assert.Single(await _player.Ask<UserBillingPurchase[]>(RoutePath.Purchases.GetAllBillingsPurchases));
    }

    [Fact]
    public async Task TheAllowanceComesOnceForEachDayOnWhichThePlayerComes()
    {
        Assert.Equal((200, 200), (await Balance(), await Balance()));
        // Nine days pass, but the balance grows by a single 50, from 200 to 250: days of absence
        // earn nothing.
        Change(player => player.VouchersPaidOn -= TimeSpan.FromDays(9));
        Assert.Equal((250, 250), (await Balance(), await Balance()));
    }

    [Fact]
    public async Task AnOfferIsSoldOnlyWhileItIsHeldAndEndsWithItsPurchase()
    {
        Assert.Equal("10200", await Buy("novice_pack_1"));
        // An offer that ended a second ago is refused just like one that the player never had.
        Change(player => player.Offers = [new() { OfferId = 1, CancellationTime = ServerClock.Now.AddSeconds(-1) }]);
        Assert.Equal("10200", await Buy("novice_pack_1"));

        Change(player => player.Offers = [new() { OfferId = 1, CancellationTime = ServerClock.Now.AddHours(1) }]);
        StoreReceipt receipt = Json.Read<StoreReceipt>(await Buy("novice_pack_1"))!;
        // The 200 vouchers of the first day less the price of 99.
        Assert.Equal(101, receipt.Balance);
        Assert.Empty(receipt.ChangesProfile.OffersChanged);
        Assert.Equal("10200", await Buy("novice_pack_1"));
    }

    /// <summary>
    /// Rounding hides the moments that the test itself takes, so 4.99 minutes count as 5. A time
    /// that has already passed gives 0 instead of a negative wait.
    /// </summary>
    private async Task<double> MinutesToWait(short rule) =>
        Math.Max(
            0,
            Math.Round(
                (
                    await _player.Ask<DateTime>(RoutePath.Ads.GetNextTime, ("ruleId", rule)) - ServerClock.Now
                ).TotalMinutes
            )
        );

    private Task<string> Watch(short rule) => _player.Post(RoutePath.Ads.WatchAd, ("ruleId", rule));

    /// <summary>
    /// Moves the stored times back instead of waiting. Both are moved by the same span, so that the
    /// pause and the age of the last advert stay in step.
    /// </summary>
    private void LetPass(TimeSpan time) =>
        Change(player =>
        {
            foreach (UserAds watched in player.Adverts.Values)
            {
                watched.NextTime -= time;
                watched.LastAdWatched -= time;
            }
        });

    [Fact]
    public async Task CashAdvertsPauseFiveMinutesAndEveryFifthFourHours()
    {
        int cash = (await Profile()).SoftCurrencyCount;
        var pauses = new List<double>();
        for (int advert = 1; advert <= 14; advert++)
        {
            Assert.Equal(0, await MinutesToWait(CashRule));
            await Watch(CashRule);
            // During the pause a second advert is refused, also under the other cash rule, so the
            // two rules share one pause.
            Assert.Equal(("6000", "6000"), (await Watch(CashRule), await Watch(RussianCashRule)));
            pauses.Add(await MinutesToWait(CashRule));
            // After the ninth advert a whole day passes. The tenth would have been a fifth one
            // with 240 minutes; instead the count starts again and the fourteenth gets them.
            LetPass(advert == 9 ? TimeSpan.FromDays(1) : TimeSpan.FromMinutes(pauses[^1])); // a day forgets the count
        }
        Assert.Equal([5, 5, 5, 5, 240, 5, 5, 5, 5, 5, 5, 5, 5, 240], pauses);
        Assert.Equal(cash + 14 * 150, (await Profile()).SoftCurrencyCount);
    }

    [Fact]
    public async Task AnInterstitialCountsWhenItIsAllowedAndPaysNothing()
    {
        Assert.Equal("6000", await Watch(ChestRule));
        // Asking for the time is what counts the interstitial: the first call answers that it is
        // allowed and starts the pause of 30 minutes that the second one sees.
        Assert.Equal((0, 30), (await MinutesToWait(ChestRule), await MinutesToWait(ChestRule)));
    }

    [Fact]
    public async Task TheOfferwallPaysAFulfilledTaskOnce()
    {
        Task<string> Take(OfferwallGoal goal) => _player.Post(RoutePath.Offerwall.Take, ("goal", goal));
        int gold = (await Profile()).HardCurrencyCount;
        // One win short of the ten that are set further down, so this goal is still open, like the
        // rest.
        Change(player => player.Profile.WinBattlesCount = 9);
        foreach (OfferwallGoal goal in Enum.GetValues<OfferwallGoal>())
            Assert.Equal("8100", await Take(goal));

        await _player.Post(RoutePath.Core.ChangeNick, ("nick", "Wren"));
        // Signing in on the buyer's own device with a new account ties that account to his
        // profile.
        await SignIn("buyer", AccountIds.New());
        Change(player => player.Profile.WinBattlesCount = 10);
        foreach (OfferwallGoal goal in Enum.GetValues<OfferwallGoal>())
        {
            await Take(goal);
            // Each goal is refused the second time. Whether the first time paid is seen in the sum
            // of gold below.
            Assert.Equal("8100", await Take(goal));
        }
        Assert.Equal(gold + 30, (await Profile()).HardCurrencyCount);
    }

    /// <summary>
    /// Uses a fresh Caller, so the headers of _player stay as they are, and returns the body unread
    /// because it may be a refusal.
    /// </summary>
    private Task<string> SignIn(string device, string account) =>
        new Caller(_served).Post(
            RoutePath.Auth.Authorize,
            (
                "data",
                Json.Write(
                    new AuthRequest
                    {
                        DeviceUid = device,
                        AccountUid = account,
                        Platform = Platform.GooglePlayGames,
                    }
                )
            )
        );

    [Fact]
    public async Task AnAccountLeadsToItsProfileAndAMadeUpOneToNobodys()
    {
        async Task<long> UserOf(string device, string account) =>
            Json.Read<AuthResponse>(await SignIn(device, account))!.UserId;
        Task<string> LookUp(string account) =>
            _player.Post(RoutePath.Auth.GetUserInfo, ("accountUid", account), ("platform", Platform.GooglePlayGames));

        string account = AccountIds.New();
        Assert.Equal("", await LookUp(account));
        // The first sign-in ties the account to the profile of the device. After that the account
        // leads there from an unknown device as well.
        Assert.Equal(_player.UserId, await UserOf("buyer", account));
        Assert.Equal(_player.UserId, await UserOf("another machine", account));
        Assert.Equal(_player.UserId, Json.Read<ShortUserResponse>(await LookUp(account)).UserId);

        Assert.NotEqual(_player.UserId, await UserOf("a thief", AccountIds.New()));
        // "buyer" is the name of a device and not an id made by AccountIds, so it is refused as an
        // account.
        Assert.Equal("4", await SignIn("a thief", "buyer"));
        // The pattern takes in the copy as well as the store; the account id must not stand in
        // either as plain text.
        foreach (string file in Directory.GetFiles(_served.Data, "players.db*"))
            Assert.DoesNotContain(account, File.ReadAllText(file));
    }
}
