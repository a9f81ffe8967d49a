/*
 * Signs a device or an account in, looks up bound profiles and edits the caller's own. Authorize
 * and GetUserInfo run without a token, so call.Player isn't set for them: they find the player
 * through the Credential bindings, and Authorize saves within its own Write. The other routes get
 * call.Player from Api, change it in memory and leave the saving to Api once they return.
 */
using System.Text.RegularExpressions;
using Halcyon.Auth;

namespace Backend;

/// <summary>The routes for signing in, the nickname and the player's consents.</summary>
public static partial class Accounts
{
    private const int ShortestName = 2;
    private const int LongestName = 20;
    private const int LongestId = 128;

    public static object Authorize(Call call)
    {
        AuthRequest request = call.Data<AuthRequest>();
        bool hasDeviceId = !string.IsNullOrWhiteSpace(request.DeviceUid) && request.DeviceUid.Length <= LongestId;
        if (!hasDeviceId || (request.IsSocial && !IsAccount(request.AccountUid, request.Platform)))
            throw new Refusal(ErrorCode.NotCorrectParams);

        // a bound account gives its profile; an unbound one is bound to the device's
        long? OwnerOfAccount() =>
            request.IsSocial ? call.Database.Owner(Credential.Account, request.AccountUid!) : null;
        long? OwnerOfDevice() => call.Database.Owner(Credential.Device, request.DeviceUid);

        // The account outranks the device: if the device belongs to player 7 and the account to
        // player 9, player 9 signs in and the device stays bound to 7. If the account is unbound,
        // player 7 signs in and gains it.
        long? known = OwnerOfAccount() ?? OwnerOfDevice();
        // These flags are taken before anything is bound, because afterwards the lookups would
        // find an owner.
        AuthResponse response = new()
        {
            IsNewUser = known == null,
            IsNewDevice = OwnerOfDevice() == null,
            IsNewAccount = request.IsSocial ? OwnerOfAccount() == null : known == null,
        };
        // First sign-ins have no id yet, so they share lock 0 and run one after another; that lets
        // the second lookup inside find a player whom another request has just made.
        lock (call.Database.PlayerLock(known ?? 0))
            call.Database.Write(() =>
            {
                // two first requests of one device may have waited for each other here
                known = OwnerOfAccount() ?? OwnerOfDevice();
                Player player = known is long id ? call.Database.Player(id)! : Starter.Profile(call.Catalogs, call.Now);
                if (known == null)
                {
                    call.Database.Add(player);
                    call.Database.Bind(Credential.Device, request.DeviceUid, player.Id);
                }
                if (request.IsSocial)
                {
                    call.Database.Bind(Credential.Account, request.AccountUid!, player.Id);
                    player.HasAccount = true;
                }
                // The old value is read before it is overwritten, so the reply tells of the
                // previous sign-in.
                response.LastEnter = player.Profile.LastEnter;
                player.Profile.EnterNumber++;
                player.Profile.LastEnter = call.Now;
                // The role follows developers.txt at each sign-in, so an id taken off the list
                // loses it at the next one.
                player.Role = call.Settings.IsDeveloper(player.Id) ? (byte)1 : (byte)0;
                call.Database.Save(player);
                call.Database.Tidy();

                response.Token = call.Database.NewToken(player.Id);
                response.UserId = player.Id;
                response.VersionId = call.Database.Version(
                    VersionText().IsMatch(request.Version ?? "") ? request.Version! : "N/A"
                );
                response.EnterNumber = player.Profile.EnterNumber;
                response.RoleId = player.Role;
                response.IsBanned = player.IsBanned;
                response.BanReason = player.BanReason;
                response.BanEnd = player.BanEnd;
                response.IsRogue = player.IsRogue;
            });
        return response;
    }

    /// <summary>Only ids of the game services' form are taken: any other could be guessed.</summary>
    private static bool IsAccount(string? id, Platform platform) =>
        platform == Platform.GooglePlayGames && AccountIds.IsWellFormed(id);

    /// <summary>The profile bound to an account; null when there is none.</summary>
    public static object? GetUserInfo(Call call)
    {
        string account = call.Text("accountUid", LongestId);
        // Null becomes an empty reply in Api.Write, so a malformed id looks the same to the caller
        // as an unbound one.
        if (!IsAccount(account, call.Member<Platform>("platform")))
            return null;
        if (call.Database.Owner(Credential.Account, account) is not long id)
            return null;
        User profile = call.Database.Player(id)!.Profile;
        return new ShortUserResponse
        {
            UserId = id,
            Level = profile.Level,
            Name = profile.Name,
            LastEventTime = profile.LastEventTime,
            CreationDate = profile.CreationDate,
        };
    }

    public static object AcceptPrivacyPolicy(Call call)
    {
        call.Player.Profile.PrivacyPolicyAccepted = true;
        return ErrorCode.NotError;
    }

    public static object ChangeAdsConsent(Call call)
    {
        call.Player.Profile.AdsConsent = call.Bool("consent");
        return ErrorCode.NotError;
    }

    /// <summary>The game goes on showing what it sent, so a name is taken as it stands or not at all.</summary>
    public static object ChangeNick(Call call)
    {
        // Read with the wider limit, so that a name of, say, 25 characters reaches the check below
        // and gets its own error code.
        string name = call.Text("nick", LongestId);
        if (name.Length > LongestName)
            throw new Refusal(ErrorCode.NicksTooLong);
        if (name.Length < ShortestName || name != name.PrepareForPublication() || name.Any(char.IsControl))
            throw new Refusal(ErrorCode.NicksNotCorrect);
        if (!name.Any(IsVisible))
            throw new Refusal(ErrorCode.NicksNotCorrect);
        call.Player.Profile.Name = name;
        call.Player.Profile.IsChangedName = true;
        return ErrorCode.NotError;
    }

    /// <summary>The Hangul fillers and the empty Braille cell count as letter or symbol, but draw nothing.</summary>
    private static bool IsVisible(char sign) =>
        (char.IsLetterOrDigit(sign) || char.IsPunctuation(sign) || char.IsSymbol(sign))
        && sign is not ('\u115F' or '\u1160' or '\u2800' or '\u3164' or '\uFFA0');

    /// <summary>
    /// One to four groups of one to five digits: "1.10.2" passes, while for "1.0-beta" or
    /// "1.2.3.4.5" Authorize hands on "N/A".
    /// </summary>
    [GeneratedRegex(@"^\d{1,5}(\.\d{1,5}){0,3}$")]
    private static partial Regex VersionText();
}
