/*
 * Puts a map on screen and looks at it through one camera, which either jumps between fixed views
 * or follows a walking body. Show instantiates the map and the viewer; OnStart adds the camera and
 * takes view 0, and with a folder it starts TakeAll, which photographs the views, then the
 * spectator's view and the preview, and quits. While someone walks, OnFrame turns input into
 * _pitch, _yaw and the walker's velocity, and OnLateFrame carries the walker's place and these
 * angles over to the camera.
 */
using Raylib_cs;
using Camera = Engine.Camera;

/// <summary>
/// Shows a map from named views or on foot. Keys 1 to 9 choose a view; Enter or dragging the mouse starts walking (W A
/// S D, Shift, Space). Given a folder after the map's name, it saves every view there and quits.
/// </summary>
internal sealed class MapGallery : Component
{
    /// <summary>
    /// The order counts: view 0 is shown first and the keys follow the index. A name becomes a file
    /// name, so it must be unique within its map, and plan also switches the projection in
    /// LookFrom. The plan looks 0.01 off straight down, because a vertical look leaves the heading
    /// undefined.
    /// </summary>
    private static readonly Dictionary<string, (string Name, Vector3 Eye, Vector3 At)[]> Views = new()
    {
        ["Yard"] =
        [
            ("lane", new(-27, 1.64f, -20), new(0, 2.6f, 0)),
            ("west", new(-3.5f, 1.64f, 3), new(-32, 8, -34)),
            ("middle", new(-5.4f, 1.64f, -10.5f), new(5, 2.4f, 8)),
            ("deck", new(-10, 5.85f, 15.5f), new(4, 1.5f, -4)),
            ("shed", new(-32, 1.64f, 19.5f), new(-12, 2, 8)),
            ("south", new(1.5f, 1.64f, -22.3f), new(-30, 3.6f, -23)),
            ("base", new(-34.5f, 1.64f, -26), new(-22, 2, -16)),
            ("hall", new(15.6f, 1.64f, 23), new(33, 3.4f, 22)),
            ("above", new(-30, 22, -34), new(2, 0, 2)),
            ("plan", new(0, 60, 0), new(0, 0, 0.01f)),
        ],
        ["Alleyway"] =
        [
            ("street", new(-22, 1.64f, 2.5f), new(0, 5, -0.5f)),
            ("bridge", new(9, 1.64f, -1), new(-15, 3, 0)),
            ("base", new(-28, 1.64f, -21), new(-25, 2, -12)),
            ("court", new(-18, 1.64f, -15), new(-7, 2.5f, -20)),
            ("lane", new(-4.5f, 1.64f, 1), new(-4.5f, 2.5f, -12)),
            ("well", new(2, 1.64f, -18), new(6.5f, 2.4f, -8)),
            ("garden", new(28, 2.94f, -19), new(12, 2.5f, -14)),
            ("depot", new(14, 1.64f, -2.5f), new(31, 3.5f, 0)),
            ("alley", new(-15.5f, 1.64f, -17), new(-15.5f, 3, 0)),
            ("back", new(-10, 1.64f, -21), new(4, 2.4f, -21)),
            ("above", new(-34, 30, -26), new(0, 0, 0)),
            ("plan", new(0, 60, 0), new(0, 0, 0.01f)),
        ],
        ["Dustyard"] =
        [
            ("pit", new(-11, 1.64f, 6), new(8, 5, -1)),
            ("wheel", new(-4, 1.64f, -8), new(3, 9, 20)),
            ("base", new(-39, 5.64f, -2), new(-34, 5, 12)),
            ("rim", new(-31, 5.64f, 17), new(0, 3, -2)),
            ("bench", new(-26, 3.64f, -10), new(-14, 4, 12)),
            ("ledge", new(-2, 5.64f, -24), new(4, 4, 10)),
            ("crusher", new(6, 3.64f, 15), new(-8, 7, -26)),
            ("town", new(-14, 3.64f, -17), new(-38, 6, -4)),
            ("east", new(12, 3.64f, -15), new(32, 5, -8)),
            ("road", new(24, 3.64f, -24), new(-10, 4, -14)),
            ("above", new(-40, 30, -34), new(0, 0, 0)),
            ("plan", new(0, 60, 0), new(0, 0, 0.01f)),
        ],
        ["Terminal"] =
        [
            ("island", new(-19, 1.96f, 1), new(0, 4, 0)),
            ("hall", new(-6, 1.96f, -2), new(4, 6, 20)),
            ("base", new(-38, 1.96f, -2), new(-30, 2.5f, 7)),
            ("platform", new(-30, 1.96f, -15), new(0, 3, -16)),
            ("bridge", new(0, 6.64f, -9), new(20, 2, 3)),
            ("tracks", new(-22, 1.64f, -10), new(10, 2.5f, -8)),
            ("engine", new(31, 1.64f, -9), new(10, 2.5f, -10)),
            ("north", new(26, 1.96f, 14), new(0, 4, 20)),
            ("carriage", new(-15, 1.96f, -1.5f), new(-13, 1.8f, -10)),
            ("end", new(18, 1.96f, -1), new(40, 4, 2)),
            ("above", new(-36, 24, -30), new(0, 0, 0)),
            ("plan", new(0, 60, 0), new(0, 0, 0.01f)),
        ],
        ["Roof"] =
        [
            ("court", new(10, 1.64f, -2), new(-12, 4, 3)),
            ("sign", new(-7, 1.64f, -4), new(2, 5, 14)),
            ("base", new(-19, 1.64f, -12), new(-16, 2, 0)),
            ("terrace", new(-10, 4.84f, 9), new(10, 3, -6)),
            ("bridge", new(0, 4.84f, -6), new(-3, 4.5f, 12)),
            ("edge", new(-19.5f, 1.64f, 6), new(-40, -6, 0)),
            ("garden", new(-4, 1.64f, -12), new(-14, 2, -12)),
            ("stairs", new(12, 1.64f, 12), new(0, 3, 9)),
            ("east", new(-15, 1.64f, 2), new(20, 3, 0)),
            ("sunset", new(9, 4.84f, -10), new(-30, 5, 3)),
            ("above", new(-26, 18, -24), new(0, 0, 0)),
            ("plan", new(0, 60, 0), new(0, 0, 0.01f)),
        ],
        ["ShootingRange"] =
        [
            ("lanes", new(0, 1.64f, -14.5f), new(0.6f, 1.9f, 0)),
            ("back", new(5, 1.64f, 15), new(-2, 2.6f, -10)),
            ("above", new(-10, 11, -20), new(1, 0, 4)),
        ],
    };

    private string _map = "";
    private string _folder = "";
    /// <summary>
    /// Null means that a fixed view is shown; otherwise the camera follows this body.
    /// </summary>
    private Motor? _walker;
    private Node? _enemy;
    /// <summary>
    /// Degrees, and the source of the camera's rotation: OnLateFrame writes them to the node each
    /// frame, so turning the node itself has no lasting effect.
    /// </summary>
    private float _pitch;
    private float _yaw;

    public static void Show(string map, string? folder)
    {
        Content.Load<Template>("Maps/" + map)!.Instantiate();
        new Node("Viewer") { Tag = "MainCamera" }.Add<MapGallery>(v =>
        {
            // OnStart reads both fields, so they are set while the component is being added.
            v._map = map;
            v._folder = folder ?? "";
        });
    }

    protected override void OnStart()
    {
        Node.Add<Camera>();
        LookFrom(0);
        if (_folder != "")
            TakeAll();
    }

    /// <summary>
    /// A map without an entry gets a single view of the origin from 12 up and 30 back, so index 0
    /// is valid for any map.
    /// </summary>
    private (string Name, Vector3 Eye, Vector3 At)[] All =>
        Views.GetValueOrDefault(_map) ?? [("all", new(0, 12, -30), default)];

    private async void TakeAll()
    {
        Directory.CreateDirectory(_folder);
        for (int i = 0; i < All.Length; i++)
        {
            LookFrom(i);
            // Two frames let the new view be drawn before the picture, and two after it let the
            // picture be taken before the camera moves on.
            await Tasks.Frames(2);
            Screen.TakePicture(Path.Combine(_folder, All[i].Name + ".png"));
            await Tasks.Frames(2);
        }
        await TakeSpectatorView();
        // Last, because the loading menu it opens stays on the screen.
        await TakePreview();
        App.Quit();
    }

    private string SceneName => _map == nameof(Yard) ? Storage.Scene.ASSAULT : _map;

    private async Task TakeSpectatorView()
    {
        if (!Scenes.Exists(SceneName) || PrefabLoader.GetMapSettings(SceneName) is not { } settings)
            return;
        Get<Camera>()!.Height = 0; // the plan, which comes before, is drawn without perspective
        Node.Position = settings.ObserveCameraPosition;
        // No rotation is set here; OnLateFrame makes it from these two while the frames below
        // pass.
        _pitch = settings.ObserveCameraRotation.X;
        _yaw = settings.ObserveCameraRotation.Y;
        await Tasks.Frames(2);
        Screen.TakePicture(Path.Combine(_folder, "spectator.png"));
        await Tasks.Frames(2);
    }

    private async Task TakePreview()
    {
        string path = PrefabLoader.MAP_PREVIEW + SceneName;
        if (!Content.Exists<Sprite>(path))
            return;
        Node screen = Content.Load<Template>("UI/Loading/LoadingMenu")!.Instantiate();
        screen.GetBelow<LoadingScene>(inactive: true)!.ShowMap(Path.GetFileName(path), BattleModeType.TeamClassic);
        await Tasks.Frames(4);
        Screen.TakePicture(Path.Combine(_folder, "preview.png"));
        await Tasks.Frames(2);
    }

    private void LookFrom(int view)
    {
        Camera camera = Get<Camera>()!;
        camera.Height = All[view].Name == "plan" ? 62 : 0;
        Node.Position = All[view].Eye;
        Vector3 angles = Space.Euler(Space.LookRotation(All[view].At - All[view].Eye));
        // Brings the pitch from 0 to 360 into -180 to 180, so 350 becomes -10. Walking clamps it
        // to -80 to 80 and would otherwise make the view jump.
        _pitch = angles.X > 180 ? angles.X - 360 : angles.X;
        _yaw = angles.Y;
        Node.Rotation = Space.Rotation(_pitch, _yaw, 0);
        PlaceEnemy();
    }

    /// <summary>An enemy stands 30 m ahead, or before the first wall: he must be seen at once.</summary>
    private void PlaceEnemy()
    {
        _enemy ??= Content.Load<Template>("Character/Recruit")!.Instantiate();
        foreach (MeshRenderer part in _enemy.GetAllBelow<MeshRenderer>())
            part.Rim = "#FF5454";
        Vector3 ahead = Vector3.Transform(Vector3.UnitZ, Space.Rotation(0, _yaw, 0));
        int map = Layers.Mask("Default");
        // The ray reaches 31, so both cases meet at 30: a wall at 12 puts him at 11, one at 31
        // puts him at 30.
        float away = Physics.Ray(Node.Position, ahead, out RayHit wall, 31, map) ? wall.Distance - 1 : 30;
        // Looks for ground within 10 below that point and hides him where there is none; the
        // position set next then does not matter.
        _enemy.Active = Physics.Ray(Node.Position + ahead * away, -Vector3.UnitY, out RayHit ground, 10, map);
        _enemy.Position = ground.Point;
        _enemy.Forward = -ahead;
    }

    private void Walk()
    {
        // The walker's origin is at its feet, 1.64 below the eye, and is kept at 0.05 or higher.
        // The capsule's centre at half its height matches that, with its lower end at the origin.
        _walker = new Node("Walker")
        {
            Layer = GameLayers.Player,
            Position = Node.Position with { Y = Math.Max(Node.Position.Y - 1.64f, 0.05f) },
        }.Add<Motor>();
        _walker.Node.Add<CapsuleCollider>(c =>
        {
            c.Radius = 0.4f;
            c.Height = 1.8f;
            c.Center = new(0, 0.9f, 0);
        });
        Keys.CursorLocked = true;
    }

    protected override void OnFrame()
    {
        // The distance from Key.One is the index of the view. The walker goes first, or
        // OnLateFrame would pull the camera back to it.
        for (Key key = Key.One; key < Key.One + All.Length; key++)
            if (Keys.Pressed(key))
            {
                _walker?.Node.Destroy();
                _walker = null;
                Keys.CursorLocked = false;
                LookFrom(key - Key.One);
            }
        if (Keys.Pressed(Key.Enter) && _walker is null)
            Walk();
        if (Keys.Pressed(Key.P))
            Console.WriteLine(
                $"{_map}: {Node.Position:f2} pitch {_pitch:f1} yaw {_yaw:f1}, {Raylib.GetFPS()} frames a second"
            );
        if (_walker is null)
            return;
        _yaw += Keys.PointerMove.X * 0.12f;
        // Stops short of straight up and down, where the heading is lost.
        _pitch = Math.Clamp(_pitch - Keys.PointerMove.Y * 0.12f, -80, 80);
        Vector3 way = new(
            (Keys.Held(Key.D) ? 1 : 0) - (Keys.Held(Key.A) ? 1 : 0),
            0,
            (Keys.Held(Key.W) ? 1 : 0) - (Keys.Held(Key.S) ? 1 : 0)
        );
        // Normalised, so that W and D together are no faster than W alone, and turned by the yaw
        // alone, so that looking down does not slow the walk.
        way =
            Vector3.Transform(Space.Normal(way), Space.Rotation(0, _yaw, 0)) * (Keys.Held(Key.LeftShift) ? 6.5f : 4.2f);
        // Keeps the vertical speed of the motor, so falling goes on, and replaces it by 4.6 just
        // on the frame of a jump from the ground.
        _walker.Velocity = way with { Y = Keys.Pressed(Key.Space) && _walker.IsGrounded ? 4.6f : _walker.Velocity.Y };
    }

    protected override void OnLateFrame()
    {
        if (_walker is not null)
            Node.Position = _walker.Node.Position + new Vector3(0, 1.64f, 0);
        Node.Rotation = Space.Rotation(_pitch, _yaw, 0);
    }
}
