namespace Grimwall;

/// <summary>Puts a station on each of its children, always of the kind that is rarest.</summary>
public sealed class SceneObjectPlacer : Component
{
    private const string STATION = "Pickups/Pickups";
    private static readonly string[] _prefabs = ["ammo", "health", "armor"];

    public static readonly List<Pickups> listPickups = [];
    private List<Node> childsPoints = [];

    public static SceneObjectPlacer? instance
    {
        get => field.Alive();
        private set;
    }

    protected override void OnWake() => instance = this;

    protected override void OnStart() => Init();

    public void Init()
    {
        childsPoints = [.. Node.Children];
        childsPoints.Shuffle();
        StartRoutine(CreateObjects());
    }

    public IEnumerator CreateObjects() => Network.CreateOnce(() => listPickups.Count > 0, OnlineCreation);

    /// <summary>The name of the rarest kind other than <c>exception</c>.</summary>
    public static string ChoosePickups(string exception) =>
        _prefabs
            .Where(kind => kind != exception)
            .MinBy(kind => listPickups.Count(station => station.Node.Name == kind))!;

    public void OnlineCreation()
    {
        foreach (Node place in childsPoints)
            Network.InstantiateRoomObject(STATION, place.Position, Quaternion.Identity, ChoosePickups(""));
    }

    /// <summary>Fills the places without a room. Each station chooses its kind as it wakes.</summary>
    public void OfflineCreation()
    {
        foreach (Node place in childsPoints)
            Content.Load<Template>(STATION)?.Instantiate(place.Position, Quaternion.Identity, place);
    }

    public static bool IsKind(string name) => _prefabs.Contains(name);
}
