using Grimwall.Scripts.DataTransfer.NadirDataModel.Equips;
using GameItem = GameItems.GameItem;

namespace Grimwall;

/// <summary>
/// Every purchase and upgrade of the arsenal goes through here, one at a time, and every change of the loadout. A reply
/// changes the profile whether or not its window still exists.
/// </summary>
public static class Checkout
{
    /// <summary>Raised when a purchase is sent and when it has ended.</summary>
    public static event Action BusyChanged = delegate { };
    public static event Action Succeeded = delegate { };

    /// <summary>Raised for a purchase that wasn't sent, was refused or never arrived.</summary>
    public static event Action Failed = delegate { };

    /// <summary>Whether a purchase waits for its reply.</summary>
    public static bool IsBusy
    {
        get;
        private set
        {
            field = value;
            BusyChanged();
        }
    }

    public static bool IsReachable => Connection.IsExist && !Offline.Settings.IsOffline;

    /// <summary>
    /// Sends the request if the player can pay. When it has ended, <c>done</c> hears whether it succeeded.
    /// </summary>
    public static void Buy(
        Price price,
        GameItem? item,
        Func<IResponseHandler<ChangesProfileResponse>> send,
        Action<bool> done
    )
    {
        if (IsBusy || !IsReachable || !Price.CheckCanBuy(price, openShopIfNot: true, item))
        {
            Failed();
            return;
        }
        IsBusy = true;
        send()
            .Subscribe(reply =>
            {
                IsBusy = false;
                ServerActions.UpdateProfile(reply);
                done(true);
                Succeeded();
            })
            .Otherwise(() =>
            {
                IsBusy = false;
                Refuse("shop_purchase_failed");
                done(false);
                Failed();
            });
    }

    /// <summary>Offline the item is equipped at once, and the server hears of it later.</summary>
    public static void Equip<TItem, TCache>(
        Equipment<TItem> slot,
        CacheAmmunitionEquipment<TCache> change,
        short id,
        Action? done = null
    )
        where TItem : CatalogBase
    {
        if (Offline.Settings.IsOffline)
            change.Save(id);
        ChangeLoadout(
            () => change.SendRequest(id),
            error =>
            {
                slot.Equip(error, id);
                done?.Invoke();
            }
        );
    }

    /// <summary>Hands the server's answer to <c>apply</c>. Offline nothing is sent, and the answer is yes.</summary>
    public static void ChangeLoadout(Func<IResponseHandler<ErrorCode>> send, Action<ErrorCode> apply)
    {
        if (Offline.Settings.IsOffline)
            Answer(ErrorCode.NotError);
        else
            send().TellIfLate().Subscribe(Answer).Otherwise(() => Refuse("shop_equip_failed"));

        void Answer(ErrorCode error)
        {
            if (error == ErrorCode.NotError)
                UiSystem.PlaySound("Equip");
            else
                Refuse("shop_equip_failed");
            apply(error);
        }
    }

    private static void Refuse(string why) => GlobalMessage.instance.Alive()?.ShowRefusal(Texts.Get(why));
}
