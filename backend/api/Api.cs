/*
 * A POST is matched by its path, first against the three catalog paths, then against the route
 * table, whose Access decides what surrounds the handler. For a route that needs a player, the
 * token gives the id, that player's lock is taken, the player is loaded into the Call and the
 * handler runs. Unless the route only reads, the player is then saved in one Database.Write, so
 * these handlers leave the locking and saving of call.Player to this class. A Refusal or other
 * failure thrown before that Write skips it, and the outer Answer picks the reply.
 */
namespace Backend;

/// <summary>
/// Dispatches the game's API requests to their routes. Refusals are sent with status 200, because the game retries an
/// HTTP error fifty times.
/// </summary>
public sealed class Api(Database database, Catalogs catalogs, Settings settings, ILogger<Api> log)
{
    private enum Access
    {
        /// <summary>
        /// No token is looked at and call.Player stays unset, so a handler with this access must
        /// not rely on it.
        /// </summary>
        Anyone,
        /// <summary>
        /// The player is loaded but not saved: a change made by such a handler wouldn't be stored.
        /// </summary>
        Reads,

        /// <summary>Reads what time brings. That is saved, but doesn't count as something that the player did.</summary>
        Refreshes,
        /// <summary>
        /// Counts as a deed: it sets LastEventTime, and its reply is kept under the request id so
        /// that a repeat isn't carried out twice.
        /// </summary>
        Changes,

        /// <summary>Changes that only those may make whom the list of developers names at this moment.</summary>
        Developers,
    }

    /// <summary>
    /// One API route. A refusal is sent as an error code, or as an empty reply with <c>RefusesBlank</c>, where the game
    /// would mistake the code for an answer.
    /// </summary>
    private sealed record Route(Access Access, Func<Call, object?> Answer, bool RefusesBlank = false);

    /// <summary>
    /// Keys are compared exactly, case included, and without the leading slash that Answer trims; a
    /// path that is neither here nor in Catalog gets NotFound.
    /// </summary>
    private readonly Dictionary<string, Route> _routes = new()
    {
        [RoutePath.Auth.Authorize] = new(Access.Anyone, Accounts.Authorize),
        [RoutePath.Auth.GetUserInfo] = new(Access.Anyone, Accounts.GetUserInfo, RefusesBlank: true),
        [RoutePath.Core.GetServerTime] = new(Access.Anyone, call => call.Now, RefusesBlank: true),

        [RoutePath.Users.GetUserProfile] = new(Access.Reads, call => call.Player.Profile),
        [RoutePath.Ammo.Character.GetProperties] = new(Access.Reads, call => call.Player.Characters),
        [RoutePath.Ammo.Equipment.GetProperties] = new(Access.Reads, call => call.Player.Loadout),
        [RoutePath.Ammo.Weapon.GetProperties] = new(Access.Reads, call => call.Player.Weapons),
        [RoutePath.Ammo.Device.GetProperties] = new(Access.Reads, call => call.Player.Devices),
        [RoutePath.Ammo.Armor.GetProperties] = new(Access.Reads, call => call.Player.Armors),
        [RoutePath.Ammo.Consumable.GetAll] = new(Access.Reads, call => call.Player.Consumables),
        [RoutePath.Ammo.Consumable.GetAllType] = new(Access.Reads, Arsenal.ConsumablesOfType),
        [RoutePath.Ammo.Shards.GetProperties] = new(Access.Reads, call => call.Player.Shards),
        [RoutePath.Ammo.Shards.GetUniversalProperties] = new(Access.Reads, Nothing),
        [RoutePath.LootBoxes.GetAll] = new(Access.Reads, call => call.Player.LootBoxes),
        [RoutePath.Statistic.GetItems] = new(Access.Reads, call => call.Player.Statistics),
        [RoutePath.Quests.GetAll] = new(Access.Refreshes, call => call.Player.Quests),
        [RoutePath.Quests.ContractInfo.GetInfo] = new(Access.Reads, call => call.Player.Contract),
        [RoutePath.Offers.GetUserOffers] = new(Access.Refreshes, call => call.Player.Offers),
        [RoutePath.Purchases.GetAllBillingsPurchases] = new(Access.Reads, call => call.Player.Purchases),
        [RoutePath.BattlePass.GetProperties] = new(Access.Reads, Nothing),
        [RoutePath.Friends.GetAll] = new(Access.Reads, Nothing),
        [RoutePath.Friends.GetFatAll] = new(Access.Reads, Nothing),
        [RoutePath.Offerwall.GetTasks] = new(Access.Reads, OfferwallRoutes.GetTasks),
        // the services keep no analytics, so the report is accepted and dropped
        [RoutePath.Analytic.SendWeaponBattleInfo] = new(Access.Reads, _ => ErrorCode.NotError),

        [RoutePath.Users.AcceptPrivacyPolicy] = new(Access.Changes, Accounts.AcceptPrivacyPolicy),
        [RoutePath.Ads.ChangeAdsConsent] = new(Access.Changes, Accounts.ChangeAdsConsent),
        [RoutePath.Core.ChangeNick] = new(Access.Changes, Accounts.ChangeNick),

        [RoutePath.Store.GetBalance] = new(Access.Changes, StoreRoutes.GetBalance, RefusesBlank: true),
        [RoutePath.Store.Buy] = new(Access.Changes, StoreRoutes.Buy),
        [RoutePath.Ads.GetNextTime] = new(Access.Changes, AdvertRoutes.GetNextTime, RefusesBlank: true),
        [RoutePath.Ads.WatchAd] = new(Access.Changes, AdvertRoutes.WatchAd),
        [RoutePath.Offerwall.Take] = new(Access.Changes, OfferwallRoutes.Take),

        [RoutePath.Ammo.Equipment.EquipSlot] = new(Access.Changes, Arsenal.EquipSlot),
        [RoutePath.Ammo.Weapon.Upgrade] = new(Access.Changes, Arsenal.UpgradeWeapon),
        [RoutePath.Ammo.Armor.Upgrade] = new(Access.Changes, Arsenal.UpgradeArmor),
        [RoutePath.Ammo.Character.Buy] = new(Access.Changes, Arsenal.BuyCharacter),
        [RoutePath.Ammo.Device.Buy] = new(Access.Changes, Arsenal.BuyDevice),
        [RoutePath.Ammo.Device.Equip] = new(Access.Changes, Arsenal.EquipDevice),
        [RoutePath.Ammo.Device.UnEquip] = new(Access.Changes, Arsenal.UnequipDevice),
        [RoutePath.Ammo.Device.EquipGroup] = new(Access.Changes, Arsenal.EquipDevices),
        [RoutePath.Ammo.Consumable.BuySome] = new(Access.Changes, Arsenal.BuyConsumable),
        [RoutePath.Ammo.Consumable.Spending] = new(Access.Changes, Arsenal.SpendConsumable),
        [RoutePath.LootBoxes.Open] = new(Access.Changes, Gifts.OpenLootBox),
        [RoutePath.Promo.GetPromo] = new(Access.Changes, Gifts.RedeemPromoCode),

        [RoutePath.Quests.TakeQuestReward] = new(Access.Changes, QuestRoutes.TakeReward),
        [RoutePath.Quests.SimpleAction] = new(Access.Changes, QuestRoutes.SimpleAction),
        [RoutePath.Quests.ContractInfo.TakeReward] = new(Access.Changes, QuestRoutes.TakeContractReward),

        [RoutePath.Admins.SetUserFieldInt] = new(Access.Developers, DeveloperRoutes.SetUserFieldInt),
        [RoutePath.Admins.TakeQuest] = new(Access.Developers, DeveloperRoutes.TakeQuest),
        [RoutePath.Admins.TakeLootBox] = new(Access.Developers, DeveloperRoutes.TakeLootBox),
        [RoutePath.Admins.TakeDailyQuests] = new(Access.Developers, DeveloperRoutes.TakeDailyQuests),
        [RoutePath.Quests.UpdateDaily] = new(Access.Developers, DeveloperRoutes.UpdateDaily),
        [RoutePath.Auth.CreateNew] = new(Access.Developers, DeveloperRoutes.CreateNew),

        [RoutePath.Battle.CreateBattle] = new(Access.Changes, BattleRoutes.Create, RefusesBlank: true),
        [RoutePath.Battle.JoinBattle] = new(Access.Changes, BattleRoutes.Join),
        [RoutePath.Battle.StartBattle] = new(Access.Changes, BattleRoutes.Start),
        [RoutePath.Battle.FinishBattle] = new(Access.Changes, BattleRoutes.Finish),
        [RoutePath.Battle.SendCollectedPoints] = new(Access.Changes, SurvivalRoutes.CollectPoints),
        [RoutePath.Statistic.UpdateStatistic] = new(Access.Changes, BattleRoutes.UpdateStatistic),
        [RoutePath.Reward.DoubleRewardForBattle] = new(Access.Changes, BattleRoutes.DoubleReward),
        [RoutePath.Reward.DoubleRewardForLevelUp] = new(Access.Changes, BattleRoutes.DoubleLevelReward),
    };

    /// <summary>The game has no universal shards, battle pass or friends, so their routes return an empty list.</summary>
    private static object Nothing(Call call) => Array.Empty<object>();

    public async Task Answer(HttpContext http)
    {
        string path = http.Request.Path.Value!.TrimStart('/');
        Route? route = _routes.GetValueOrDefault(path);
        string reply;
        try
        {
            // Catalogs need no token and no table entry, so they come before the route check. The
            // form is read here, ahead of the inner Answer, because that one holds a lock, across
            // which nothing can be awaited.
            reply =
                http.Request.Method != HttpMethods.Post ? Json.Write(ErrorCode.NotFound)
                : Catalog(path, http) is string catalog ? catalog
                : route == null ? Json.Write(ErrorCode.NotFound)
                : Answer(route, await Form.Read(http.Request), http.Request.Headers);
        }
        catch (Refusal refusal)
        {
            reply = route?.RefusesBlank == true ? "" : Json.Write(refusal.Code);
        }
        catch (Microsoft.Data.Sqlite.SqliteException e)
        {
            log.LogError(e, "{Route}: the data can't be written", path);
            // nothing has changed, so the game may well try again
            http.Response.StatusCode = StatusCodes.Status503ServiceUnavailable;
            return;
        }
        catch (Exception e) when (e is not (OperationCanceledException or IOException))
        {
            // An OperationCanceledException or IOException, as when the client breaks off, isn't
            // caught here but goes on to the server.
            log.LogError(e, "{Route} failed", path);
            reply = route?.RefusesBlank == true ? "" : Json.Write(ErrorCode.UnknownError);
        }
        // Nothing is sent until the whole reply is at hand, so a failure above can still choose
        // the status and the text.
        http.Response.ContentType = "application/json; charset=utf-8";
        await http.Response.WriteAsync(reply);
    }

    /// <summary>
    /// Null means that the path is no catalog route, and the dispatcher looks further. The hash and
    /// the archive must go on using the same address, the one at which this client asked, or the
    /// hash might not belong to the archive that is sent.
    /// </summary>
    private string? Catalog(string path, HttpContext http) =>
        path switch
        {
            RoutePath.Catalogs.GetHash => Json.Write(
                new CatalogsHashResponse { Hash = catalogs.Archive(settings.AddressFor(http)).Hash }
            ),
            RoutePath.Catalogs.GetZip => Json.Write(catalogs.Archive(settings.AddressFor(http))),
            RoutePath.Catalogs.GetAll => catalogs.Text(settings.AddressFor(http)),
            _ => null,
        };

    private string Answer(Route route, Dictionary<string, string> form, IHeaderDictionary headers)
    {
        var call = new Call(form, catalogs, database, settings);
        if (route.Access == Access.Anyone)
            return Write(route.Answer(call));

        long id = Known(headers);
        if (route.Access == Access.Developers && !settings.IsDeveloper(id))
            throw new Refusal(ErrorCode.NotAuthorized);
        // Refreshes is left out: such a request is saved, but neither moves LastEventTime nor has
        // its reply kept.
        bool isDeed = route.Access is Access.Changes or Access.Developers;
        // Held from loading to saving, so that two requests of one player can't both start from
        // the same state and the later save undo the earlier one.
        lock (database.PlayerLock(id))
        {
            // A missing id, or one over 64 characters, counts as none: the request is still
            // carried out, but so is a repeat of it.
            string? request = headers[DefaultParamsWeb.CapRequestId].ToString() is { Length: > 0 and <= 64 } text
                ? text
                : null;
            // If the game sends a purchase again under the same id because the first reply got
            // lost, it gets the stored reply and pays once. A refusal is thrown past SaveReply, so
            // it isn't kept and a repeat is judged afresh.
            if (isDeed && request != null && database.Reply(id, request) is string before)
                return before;

            call.Player = database.Player(id) ?? throw new Refusal(ErrorCode.TokenNotValid);
            if (route.Access == Access.Reads)
                return Write(route.Answer(call));

            // Set before the handler runs, so that an answer that holds the profile already shows
            // it.
            if (isDeed)
                call.Player.Profile.LastEventTime = call.Now;
            // The answer becomes text before the write below: a failure in the handler or in the
            // serialising skips that write, and the text kept for a repeat is the one sent.
            string reply = Write(AnswerUpToDate(route, call));
            // Player, battle and reply go into one Write, so that a kept reply belongs to the
            // change it reports.
            database.Write(() =>
            {
                if (call.FormerPlayer != null)
                    database.SetAside(call.FormerPlayer);
                database.Save(call.Player);
                if (call.ChangedBattle != null)
                    database.Save(call.ChangedBattle);
                if (isDeed && request != null)
                    database.SaveReply(id, request, reply);
            });
            return reply;
        }
    }

    /// <summary>
    /// The day turns before a request counts; quests and offers follow what it changed. An answer holds the player's
    /// own lists of both, so it shows that too.
    /// </summary>
    private object? AnswerUpToDate(Route route, Call call)
    {
        call.Quests.DealDue();
        // For Quests.GetAll this is call.Player.Quests itself, which Measure can still bring up to
        // date before the caller turns it into text. A handler that returned a copy would show the
        // state from before.
        object? answer = route.Answer(call);
        call.Quests.Measure();
        Offers.Update(call.Player, catalogs.All, call.Now);
        return answer;
    }

    /// <summary>
    /// Returns the id of the token's owner. Refuses an unknown token, or a user id that is not the owner's.
    /// </summary>
    private long Known(IHeaderDictionary headers)
    {
        string token = headers[DefaultParamsWeb.CapToken].ToString();
        bool isWellFormed = token is { Length: > 0 and <= 64 };
        // A missing header reads as "" and fails the length test, so the database is asked only
        // about tokens of 1 to 64 characters.
        if (!isWellFormed || database.Owner(Credential.Token, token) is not long id)
            throw new Refusal(ErrorCode.TokenNotValid);
        // The user id header may be left out. If sent, it is compared as text, so "007" doesn't
        // match id 7.
        if (headers[DefaultParamsWeb.CapUserId].ToString() is { Length: > 0 } claimed && claimed != id.ToString())
            throw new Refusal(ErrorCode.TokenNotValid);
        return id;
    }

    /// <summary>
    /// Null, as from GetUserInfo, gives an empty body rather than the JSON word null.
    /// </summary>
    private static string Write(object? answer) => answer == null ? "" : Json.Write(answer);
}
