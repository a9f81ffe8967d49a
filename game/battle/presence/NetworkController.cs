namespace Grimwall;

/// <summary>Has the master create, once, the room objects that every battle needs.</summary>
public sealed class NetworkController : Component
{
    public static NetworkController? instance { get; private set; }

    protected override void OnWake() => instance = this;

    protected override void OnStart()
    {
        StartRoutine(Make("SceneBonusController", () => SceneBonusController.IsExist));
        StartRoutine(Make("BattlePoolBots", () => BattlePoolBots.isExist));
        StartRoutine(Make("BattleEvents", () => BattleEvents.Instance is not null));
    }

    /// <summary>Waits until the object exists, so that a new master creates it if the first left too early.</summary>
    private static IEnumerator Make(string template, Func<bool> exists)
    {
        while (!exists())
        {
            if (Network.Client is { InRoom: true, IsMaster: true })
                Network.InstantiateRoomObject(template, Vector3.Zero, Quaternion.Identity);
            yield return null;
        }
    }
}
