/*
 * Swaps the battle for a podium scene at the end of a match. One instance registers itself on
 * waking and hides its node, and the static members reach it through _instance. Show turns the
 * node on, fills the places from the players' bodies, replaces the lighting and widens the view.
 * GetPlayerPoint and GetCamera let MVPPlayerBlock place its labels over the characters, and return
 * null while no podium is alive.
 */
namespace Grimwall;

/// <summary>The podium that shows the match's best players, with its own lighting.</summary>
public sealed class MVPController : Component
{
    private const float CAMERA_FOV_START = 40;
    private const float CAMERA_FOV_END = 55;
    private const float CAMERA_FOV_TIME = 2;

    private static MVPController? _instance;

    [FromTemplate]
    private Camera _mvpCamera;

    [FromTemplate]
    private Camera _mvpCharacterCamera;

    /// <summary>The best first.</summary>
    [FromTemplate]
    private List<CharacterView> _characters = [];

    /// <summary>The podium's ambient light, for what its lamps don't reach.</summary>
    [FromTemplate]
    private Color _ambientColor;

    protected override void OnWake()
    {
        // A living podium keeps the role; only a missing or destroyed one is replaced by this.
        _instance = _instance.Alive() ?? this;
        Node.Active = false;
    }

    public static Node? GetPlayerPoint(int index) =>
        _instance.Alive() is { } stage && index < stage._characters.Count ? stage._characters[index].Node : null;

    public static Camera? GetCamera() => _instance.Alive()?._mvpCamera;

    /// <summary>Puts the best players on the podium, in ranking order.</summary>
    public static void Show()
    {
        if (_instance.Alive() is not { } stage)
            return;
        stage.Node.Active = true;
        // Place i goes to player i, so the ranking rests on the order of AllPlayers. With three
        // places and two players the loop ends after two.
        for (int i = 0; i < Math.Min(stage._characters.Count, Players.AllPlayers.Count); i++)
        {
            // A player without a body leaves his place as it is; those behind him don't move up.
            if (Players.AllPlayers[i].PlayerGameObject.Alive() is not { } body)
                continue;
            stage._characters[i].Setup(body.Get<PlayerController>()!);
            body.Active = false;
        }
        Atmosphere.Current.SkyLight = new(stage._ambientColor.R, stage._ambientColor.G, stage._ambientColor.B);
        DisableOtherLight();
        stage._mvpCamera.Enabled = true;
        // Halfway through, both cameras stand at 40 + 15 * 0.5 = 47.5.
        Tween.Run(
            stage,
            "view",
            CAMERA_FOV_TIME,
            part =>
                stage._mvpCamera.FieldOfView = stage._mvpCharacterCamera.FieldOfView =
                    CAMERA_FOV_START + (CAMERA_FOV_END - CAMERA_FOV_START) * part
        );
    }

    /// <summary>
    /// Needs a registered podium, because it spares the lamps below that node.
    /// </summary>
    public static void DisableOtherLight()
    {
        foreach (Light light in Node.FindAll<Light>())
            if (!light.Node.IsBelow(_instance!.Node))
                light.Enabled = false;
    }
}
