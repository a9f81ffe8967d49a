/*
 * Gives events and callbacks their signatures: handlers that return nothing and take no value, one
 * value or two. A nullable parameter tells the handler to expect null, as with the player of
 * OneVirtualPlayerEvents and the second player of TwoVirtualPlayerEvents.
 */
namespace Grimwall;

public delegate void SimpleEvents();
public delegate void OneBoolEvents(bool state);
public delegate void OneStringEvents(string mess);
public delegate void OneIntEvents(int value);
public delegate void OneFloatEvents(float value);
public delegate void OneGuidEvens(short id);
public delegate void OnePriceEvents(Price price);
public delegate void OneVirtualPlayerEvents(VirtualPlayer? player);
public delegate void VirtualPlayerAndDamageInfoEvents(VirtualPlayer player, DamageInfo damageInfo);
public delegate void TwoVirtualPlayerEvents(VirtualPlayer first, VirtualPlayer? second);
public delegate void OneWindowEvent(WindowBase window);
public delegate void OneRequestTypeEvent(RequestButtonType requestButtonType);
public delegate void OneAdTypeEvent(AdType adType);
public delegate void BattleResultEvent(BattleResult result);
