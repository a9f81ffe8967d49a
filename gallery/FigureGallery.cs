/// <summary>Shows figures, weapons and animation clips in a small studio.</summary>
internal static class FigureGallery
{
    /// <summary>
    /// Lights and furnishes the scene and returns its camera. Width suits the stage to a longer
    /// row: it spreads the lamps and takes the sun's shadows further, from 8 at width 1 to 12 at
    /// width 3.
    /// </summary>
    private static Camera Studio(Vector3 eye, Vector3 at, float angle, float width = 1)
    {
        var sun = new Node("Sun") { Forward = new Vector3(0.50f, -0.66f, 0.66f) };
        sun.Add<Light>(l =>
        {
            l.Kind = LightKind.Sun;
            l.Color = new(2.6f, 2.2f, 1.6f);
            l.ShadowReach = 6 + width * 2;
        });
        new Node("Air").Add<Atmosphere>(a =>
        {
            a.SkyLight = new(0.55f, 0.70f, 0.90f);
            a.GroundLight = new(0.48f, 0.38f, 0.30f);
            a.Fog = 0;
        });
        foreach (int side in (int[])[-1, 1])
            new Node("Lamp") { Position = new(side * 2.2f * width, 2.4f, 1.2f) }.Add<Light>(l =>
            {
                l.Range = 0.5f * width;
                l.Color = side > 0 ? new(5.0f, 3.2f, 1.3f) : new(0.8f, 3.6f, 4.0f);
            });
        var set = new Node("Set");
        set.Add<Scenery>()
            .Build(
                "Studio " + width,
                m =>
                {
                    m.Box("#CDB68C", 0, -0.10f, 0, 40, 0.2f, 16, 0);
                    for (int i = -12; i <= 12; i++)
                        m.Box(i % 2 == 0 ? "#3B7672" : "#346C69", i * 1.2f, 2.4f, 3.2f, 1.17f, 5, 0.3f, 0.04f);
                }
            );
        var camera = new Node("Camera") { Tag = "MainCamera", Position = eye };
        camera.LookAt(at);
        return camera.Add<Camera>(c => c.FieldOfView = angle);
    }

    /// <summary>
    /// A yaw of 180 faces the camera, which stands at negative z. A null weapon leaves the hands
    /// empty, but an empty string would be looked up as a weapon.
    /// </summary>
    private static Node Figure(string name, string? weapon, Vector3 place, float yaw)
    {
        Node figure = Content.Load<Template>("Character/" + name)!.Instantiate(place, Space.Rotation(0, yaw, 0));
        // Done before Arm hangs the weapon below the figure, so the weapon keeps its own rim.
        foreach (MeshRenderer renderer in figure.GetAllBelow<MeshRenderer>())
            renderer.Rim = new(1.2f, 1.05f, 0.8f, 0.5f);
        if (weapon is not null)
            Arm(figure, weapon);
        return figure;
    }

    private static void Arm(Node figure, string weapon)
    {
        // The prefix of the name picks the folder, and a name with none of these counts as a
        // firearm: "Weapon_2" gives "Equipment/Firearm/Weapon/Prefab/Weapon_2".
        string path =
            (
                weapon.StartsWith("Melee") ? "Equipment/Melee/"
                : weapon.StartsWith("Grenade") ? "Equipment/Grenade/PrefabInHands/"
                : weapon.StartsWith("Medkit") ? "Equipment/Medkit/PrefabBattle/"
                : "Equipment/Firearm/Weapon/Prefab/"
            ) + weapon;
        Node held = Content.Load<Template>(path)!.Instantiate(figure.Find("WeaponPointRight"));
        // The cameras of OwnEye tell the arms from the world by layer, so a weapon on another
        // layer than its holder would be drawn by the wrong one.
        held.SetLayer(figure.Layer);
        if (held.Get<VisualData>() is { } data && figure.Get<CharacterPrefabSystem.IKHandler>() is { } handler)
        {
            handler.Init(figure.Get<Animator>());
            handler.SetArmsTarget(1, data.BattleIKPoints.LeftHandIKPoint);
        }
        // The three names are one pattern, so the animator test applies to all of them. The new
        // controller's name is the present one's plus _Pistol. Hold sets the arms' controller
        // after this, which replaces the choice made here.
        if (weapon is "Weapon_18" or "Weapon_19" or "Weapon_20" && figure.Get<Animator>() is { } animator)
            animator.Controller = Content.Load<AnimatorController>(
                $"Character/AnimationControllers/Body/{animator.Controller!.Name}_Pistol"
            );
    }

    /// <summary>Turned round, with a weapon in hand.</summary>
    public static void Show(string name, string? weapon)
    {
        Studio(new(0, 1.15f, -6.4f), new(0, 0.93f, 0), 20);
        if (name is "all")
            for (int i = 0; i < 8; i++)
                Figure("Recruit", weapon, new((i - 3.5f) * 0.9f, 0, 0), 180 + i * 45);
        else
            Figure(name, weapon, default, 180).Add<Turns>();
    }

    /// <summary>How many triangles a figure and what it holds have, fine and coarse.</summary>
    private static void Count(Node figure)
    {
        // The figure is armed by now, so its weapon is listed too. Three indices make a triangle,
        // and a mesh without a coarse version prints no number before the word coarse.
        foreach (MeshRenderer renderer in figure.GetAllBelow<MeshRenderer>())
            if (renderer.Mesh is { } mesh)
                Console.WriteLine(
                    $"{mesh.Name}: {mesh.Indices.Length / 3} triangles, {mesh.Vertices.Length} corners, {mesh.Coarse?.Indices.Length / 3} coarse"
                );
    }

    /// <summary>From four sides at once.</summary>
    public static void Sides(string name, string? weapon)
    {
        Studio(new(0, 1.15f, -9.4f), new(0, 0.93f, 0), 14.5f, 2);
        for (int i = 0; i < 4; i++)
        {
            Node figure = Figure(name, weapon, new((i - 1.5f) * 1.02f, 0, 0), 172 + i * 90);
            if (i == 0)
                Count(figure);
        }
    }

    public static void Close(string name, string? weapon)
    {
        Studio(new(0.3f, 1.60f, -2.2f), new(0, 1.47f, 0), 22);
        Figure(name, weapon, default, 170);
    }

    /// <summary>At ease, as in the menus, in each skin.</summary>
    public static void Skins(string name, string? weapon)
    {
        Studio(new(0, 1.10f, -8.4f), new(0, 0.93f, 0), 15, 2);
        for (int i = 0; i < 3; i++)
        {
            Node figure = Figure(name, weapon, new((i - 1) * 1.15f, 0, 0), 196);
            figure.Get<Animator>()!.SetBool("Shop", true);
            // The first copy keeps the material of its template; the others count from 2, so
            // Recruit's second body is Recruit_Body_Recruit_Body_2_Battle.
            if (i == 0)
                continue;
            foreach (string part in (string[])["Body", "Head"])
                figure.Find(part + "Solids")!.Get<MeshRenderer>()!.SharedMaterial = Content.Load<Material>(
                    $"Materials/CharacterMaterials/{name}_{part}_{name}_{part}_{i + 1}_Battle"
                );
        }
    }

    /// <summary>
    /// An empty weapon means bare hands. Everybody centres the row by subtracting 3, the middle
    /// index of seven entries, so that number must change with the length of this table.
    /// </summary>
    private static readonly (string Name, string Color, string Weapon)[] All =
    [
        ("Recruit", "#FFC931", "Weapon_1"),
        ("Assault", "#FF8A1F", "Weapon_2"),
        ("Healer", "#25C2A0", "Weapon_18"),
        ("Claymore", "#D9A441", "Weapon_8"),
        ("Emma", "#C77DFF", "Weapon_4"),
        ("Viper", "#9BD030", "Weapon_3"),
        ("Zombie", "#C9BE9A", ""),
    ];

    /// <summary>
    /// Everybody at ease, in a window three times as wide as high; or as black shapes, to judge their outlines.
    /// </summary>
    public static void Everybody(bool black)
    {
        Studio(new(0, 1.30f, -11.4f), new(0, 1.06f, 0), 13.2f, 3);
        new Node("Bases")
            .Add<Scenery>()
            .Build(
                "Bases " + black,
                m =>
                {
                    if (black)
                    {
                        m.Box(new Paint("#FFFFFF", 0, 1, 0), 0, 2, 1.5f, 12, 8, 0.1f, 0);
                        return;
                    }
                    for (int i = 0; i < All.Length; i++)
                    {
                        float x = (i - 3) * 1.12f;
                        // The discs hang 3 behind the figures. Seen from z = -11.4 they are 14.4
                        // away instead of 11.4, and 14.4 / 11.4 is about 1.26, so this factor
                        // keeps each disc centred behind its figure.
                        m.Bar(
                            All[i].Color,
                            new(x * 1.26f, 1.36f, 2.9f),
                            new(x * 1.26f, 1.36f, 3.1f),
                            0.62f,
                            0.62f,
                            40,
                            0.01f
                        );
                        // The base is 0.03 high, the height at which the figures are placed below.
                        // Push moves the origin to this figure's place, and Pop must follow or the
                        // next base would start from there.
                        m.Push(x, 0, 0)
                            .Loft("#EFE3CB", 40, 0.012f, new(0, 0.96f, 0.96f), new(0.030f, 0.96f, 0.96f))
                            .Loft(All[i].Color, 40, 0, new(0.001f, 1.02f, 1.02f), new(0.014f, 1.02f, 1.02f))
                            .Pop();
                    }
                }
            );
        for (int i = 0; i < All.Length; i++)
        {
            string weapon = Content.Exists<Template>("Equipment/Firearm/Weapon/Prefab/" + All[i].Weapon)
                ? All[i].Weapon
                : "Weapon_1";
            Node figure = Figure(
                All[i].Name,
                black || All[i].Weapon == "" ? null : weapon,
                new((i - 3) * 1.12f, 0.03f, 0),
                180
            );
            figure.Get<Animator>()!.SetBool("Shop", true);
            if (black)
                foreach (MeshRenderer renderer in figure.GetAllBelow<MeshRenderer>())
                {
                    renderer.Material.Color = Color.Black;
                    renderer.Rim = new(0, 0, 0, 0);
                }
        }
    }

    /// <summary>One clip as a film: each copy is a moment further than the one to its left.</summary>
    public static void Film(string name, string what, string? weapon, float every)
    {
        const int copies = 8;
        // Copy i starts at 0.5 + (7 - i) * every and the clock stops at 0.52 + 7 * every, so it is
        // then 0.02 + i * every into its clip. With every = 0.1 that is 0.02 seconds for the
        // leftmost and 0.72 for the last.
        Studio(new(0, 2.2f, -14), new(0, 0.85f, 0), 17, 3)
            .Node.Add<Freezes>(f => f.Time = 0.52f + (copies - 1) * every);
        if (what == "Fall")
        {
            new Node("Floor") { Position = new(0, -0.5f, 0) }.Add<BoxCollider>(c => c.Size = new(60, 1, 60));
            for (int i = 0; i < copies; i++)
                Figure(name, weapon, new((i - (copies - 1) / 2f) * 0.94f, 0, 0), 180)
                    .Add<Falls>(f => f.Delay = (copies - 1 - i) * every);
            return;
        }
        for (int i = 0; i < copies; i++)
            Figure(name, weapon, new((i - (copies - 1) / 2f) * 0.94f, 0, 0), 125)
                .Add<Plays>(p =>
                {
                    p.What = what;
                    p.Delay = (copies - 1 - i) * every;
                    // Longer than the time from the first start to the freeze, so no copy begins
                    // its clip again before the picture.
                    p.Round = copies * every + 1;
                });
    }

    /// <summary>Walks and runs side by side.</summary>
    public static void Walk(string name, string? weapon)
    {
        Studio(new(0, 1.5f, -13), new(0, 0.85f, 0), 12);
        (float Speed, float Yaw, float Way)[] all =
        [
            (1.4f, 90, 0),
            (2.6f, 90, 0),
            (4.2f, 90, 0),
            (5.6f, 90, 0),
            (3.4f, 180, 90),
            (3.4f, 270, 180),
            (3.4f, 135, 45),
            (5.2f, 135, 45),
        ];
        for (int i = 0; i < all.Length; i++)
        {
            (float speed, float yaw, float way) = all[i];
            // Way is relative to where the figure faces: 0 is forwards, 90 sideways, 180
            // backwards. With yaw 270 and way 180 the velocity points to 450, that is 90 degrees,
            // opposite to the face.
            Figure(name, weapon, new((i - 3.5f) * 1.08f, 0, 0), yaw).Get<Animator>()!.Treadmill = Vector3.Transform(
                new Vector3(0, 0, speed),
                Space.Rotation(0, yaw + way, 0)
            );
        }
    }

    /// <summary>As shops show them.</summary>
    public static void Things(string[] names)
    {
        Studio(new(0, 1.2f, -3.2f), new(0, 1.2f, 0), 20);
        for (int i = 0; i < names.Length; i++)
        {
            // The first name is on top: three things hang at 1.56, 1.2 and 0.84, a single one at
            // 1.2.
            var place = new Node("Place")
            {
                Position = new(0, 1.2f + ((names.Length - 1) / 2f - i) * 0.36f, 0),
                Rotation = Space.Rotation(-6, -10, 0),
            };
            Node thing = Content
                .Load<Template>(
                    (names[i].StartsWith("Melee") ? "Equipment/Melee/" : "Equipment/Firearm/Weapon/Prefab/") + names[i]
                )!
                .Instantiate(place);
            if (thing.Get<VisualData>()?.ShopParams is { } shop)
            {
                thing.LocalPosition = shop.Position;
                thing.LocalEuler = shop.Rotation;
                thing.LocalScale = new(shop.Scale);
            }
        }
    }

    /// <summary>As its owner sees it.</summary>
    public static void Own(string name, string weapon, string? state, float pace)
    {
        // Set before Plays starts, because its OnStart reads the scale: below 1 the clip begins
        // after 0.02 seconds instead of 0.5.
        Clock.Scale = pace;
        Node arms = Hold(OwnEye(), name, weapon);
        if (state == "Aim")
            arms.Add<Aims>();
        else if (state is not null)
            arms.Add<Plays>(p =>
            {
                p.What = state;
                p.Round = 3;
            });
    }

    private static Node OwnEye()
    {
        Node eye = Studio(new(0, 1.64f, -6), new(0, 1.5f, 0), 58).Node;
        // The world is drawn without the arms, then the second camera clears just the depth and
        // draws the arms over it, so that walls cannot cover them.
        eye.Get<Camera>()!.Mask = ~(1 << GameLayers.Arms);
        new Node("Weapon camera", eye).Add<Camera>(c =>
        {
            c.FieldOfView = 42;
            c.Clear = CameraClear.Depth;
            c.Depth = 1;
            c.Mask = 1 << GameLayers.Arms;
            c.Near = 0.02f;
        });
        return eye;
    }

    /// <summary>
    /// Takes the lowest skin number that has arms, and First throws if none of the 99 exists. The
    /// layer is set while instantiating, because Arm copies it to the weapon.
    /// </summary>
    private static Node Hold(Node eye, string name, string weapon)
    {
        Node arms = Content
            .Load<Template>(
                Enumerable.Range(1, 99).Select(skin => $"Character/{name}_Arms_{skin}").First(Content.Exists<Template>)
            )!
            .Instantiate(eye, a => a.SetLayer(GameLayers.Arms));
        Arm(arms, weapon);
        // Comes after Arm, which may have put a body controller here. Weapons with no controller
        // of their own use the rifle's.
        arms.Get<Animator>()!.Controller =
            Content.Load<AnimatorController>("Character/AnimationControllers/Arms/Arms_" + weapon)
            ?? Content.Load<AnimatorController>("Character/AnimationControllers/Arms/Rifle");
        return arms;
    }

    /// <summary>
    /// Pictures of one state of many weapons, as their owner sees them, so many seconds apart; into a folder.
    /// </summary>
    public static async void OwnFilm(string[] weapons, string state, float every, int count, string folder)
    {
        Directory.CreateDirectory(folder);
        Node eye = OwnEye();
        Camera[] cameras = [.. Node.FindAll<Camera>()];
        float[] angles = [.. cameras.Select(c => c.FieldOfView)];
        foreach (string weapon in weapons)
        {
            // Aims narrows the cameras and does not widen them again, so without this the second
            // weapon would be seen at 58 / 1.5 / 1.5, about 26 degrees.
            for (int i = 0; i < cameras.Length; i++)
                cameras[i].FieldOfView = angles[i];
            Node arms = Hold(eye, "Recruit", weapon);
            await Tasks.Seconds(0.2f);
            if (state == "Aim")
                arms.Add<Aims>();
            else if (state != "Hold")
            {
                arms.Get<Animator>()!.Play(state);
                arms.GetBelow<ClipPlayer>()?.Play(state.ToLowerInvariant());
            }
            Clock.Scale = 0.15f;
            double begin = Clock.Time;
            for (int i = 0; i < count; i++)
            {
                // The wait is counted from begin, not from the last picture, so the time spent on
                // saving does not add up: picture 3 is due at begin + 3 * every.
                await Tasks.Seconds((float)(begin + i * every - Clock.Time));
                if (i == 0)
                    await Tasks.Frames(2);
                Screen.TakePicture(Path.Combine(folder, $"{weapon}-{i:00}.png"));
            }
            // Back to full speed, or the next weapon would be raised in slow motion.
            Clock.Scale = 1;
            await Tasks.Frames(2);
            arms.Destroy();
        }
        Console.WriteLine("Done");
    }

    private sealed class Turns : Component
    {
        protected override void OnFrame() => Node.Turn(new(0, Clock.Delta * 30, 0));
    }

    /// <summary>Holds the weapon's sights in front of the camera.</summary>
    private sealed class Aims : Component
    {
        protected override void OnStart()
        {
            Get<Animator>()!.SetBool("IsScope", true);
            foreach (Camera camera in Node.FindAll<Camera>())
                camera.FieldOfView /= 1.5f;
        }

        protected override void OnLateFrame()
        {
            if (Node.Parent is not { } eye)
                return;
            Node point = Node.GetBelow<VisualData>()!.AimPoint;
            // Turning by eye times the inverse of point gives the sight point the very rotation of
            // the eye. The position must follow after, since this turn swings the point to a new
            // place.
            Node.Rotation = eye.Rotation * Quaternion.Inverse(point.Rotation) * Node.Rotation;
            Node.Position += eye.Position - point.Position;
        }
    }

    /// <summary>Stops time, so that a screenshot can be taken.</summary>
    private sealed class Freezes : Component
    {
        public float Time;

        protected override void OnStart() =>
            After(
                Time,
                () =>
                {
                    // At a scale of 0 the clock stands still and the figures hold their poses; the
                    // line printed tells whoever waits that the picture can be taken.
                    Clock.Scale = 0;
                    Console.WriteLine("Frozen");
                }
            );
    }

    /// <summary>Turns the figure into a ragdoll and pushes it, as in battle.</summary>
    private sealed class Falls : Component
    {
        public float Delay;

        /// <summary>
        /// The 0.5 is the head start that Plays gives too, so the arithmetic in Film holds for
        /// both.
        /// </summary>
        protected override void OnStart() =>
            After(
                0.5f + Delay,
                () =>
                {
                    // Off first, or the animator would go on posing the limbs against the physics.
                    Get<Animator>()!.Enabled = false;
                    List<Body> limbs = Node.GetAllBelow<Body>(inactive: true);
                    foreach (Body limb in limbs)
                    {
                        limb.Node.Layer = GameLayers.Ragdoll;
                        limb.IsKinematic = false;
                        limb.Enabled = true;
                        limb.Get<Collider>()!.Enabled = true;
                    }
                    // Needs at least one body. The push goes backwards and acts 0.4 above the
                    // limb's origin, so that it tips the figure over as well as moving it.
                    limbs[0].AddImpulse(-Node.Forward * 300, limbs[0].Node.Position + new Vector3(0, 0.4f, 0));
                }
            );
    }

    private sealed class Plays : Component
    {
        public string What = "";
        public float Delay;
        public float Round;
        private double _next;

        protected override void OnStart() => _next = Clock.Time + Delay + (Clock.Scale < 1 ? 0.02 : 0.5);

        protected override void OnFrame()
        {
            // Half of 9.8 is 4.9: the jump peaks at 4.6 / 9.8 = 0.47 seconds, 1.08 high, and lands
            // after 0.94, where Max keeps it on the floor. Since the return below leaves _next
            // alone for a jump, it happens once.
            if (What == "Jump" && Clock.Time - _next is > 0 and var t)
                Node.Position = Node.Position with { Y = Math.Max((float)(4.6 * t - 4.9 * t * t), 0) };
            if (Clock.Time < _next || What == "Jump")
                return;
            // Added to the planned time rather than to the clock, so late frames do not shift the
            // rhythm.
            _next += Round;
            if (Clock.Scale < 1)
                Console.WriteLine("Plays");
            Animator animator = Get<Animator>()!;
            // Cleared first, so that a repeated death starts from a living figure.
            animator.SetBool("IsDead", false);
            if (What.StartsWith("Death"))
            {
                // Turns the digit after Death into an index from 0: Death3 gives 2. The name needs
                // that sixth character, or the indexing throws.
                animator.SetFloat("RandomDeath", What[5] - '1');
                animator.SetBool("IsDead", true);
                animator.Play("Death", 0);
            }
            else
            {
                animator.Play(What);
                Node.GetBelow<ClipPlayer>()?.Play(What.ToLowerInvariant());
            }
        }
    }
}
