namespace Engine;

/// <summary>
/// Loads scenes: templates whose children become roots. Each replaces the last, except for persistent nodes.
/// </summary>
public static class Scenes
{
    private static SceneLoad? _next;

    public static string Active { get; private set; } = "";

    /// <summary>Whether the scene has changed in this frame, which can last a second.</summary>
    internal static bool HasChanged { get; private set; }

    /// <summary>Raised after the new scene's components have woken, and before any of them starts.</summary>
    public static event Action<string> Loaded = delegate { };
    public static event Action<string> ActiveChanged = delegate { };

    private static string PathOf(string name) => "Scenes/" + name;

    public static bool Exists(string name) => Content.Exists<Template>(PathOf(name));

    /// <summary>Starts loading a scene. Null if there is no such scene; the current one then stays.</summary>
    public static SceneLoad? Load(string name)
    {
        if (!Exists(name))
        {
            Log.Error($"There is no scene \"{name}\"");
            return null;
        }
        var load = new SceneLoad(name);
        load.Reading = Read(name);
        return _next = load;
    }

    /// <summary>Begins to bake a scene that will be loaded next, if there is one of that name.</summary>
    public static void Prepare(string name)
    {
        if (Exists(name))
            Read(name).Forget();
    }

    private static Task<Template?> Read(string name) =>
        Tasks.Outside(
            Task.Run(() =>
            {
                Template? template = Content.Load<Template>(PathOf(name));
                template?.Preload([]);
                return template;
            })
        );

    internal static void Switch()
    {
        HasChanged = false;
        if (_next is not { } load)
            return;
        if (!load.Reading!.IsCompleted)
        {
            load.Progress = Math.Min(load.Progress + 0.02f, 0.85f);
            return;
        }
        load.Progress = 0.9f;
        if (!load.AllowActivation)
            return;
        _next = null;
        if (load.Reading.Exception is { } failure || load.Reading.Result is not { } template)
        {
            Log.Error($"The scene \"{load.Name}\" can't be read: {load.Reading.Exception?.InnerException?.Message}");
            load.IsDone = true;
            return;
        }
        Loop.End();
        foreach (Node root in Node.Roots.ToArray())
            if (!root.Persistent)
                root.End();
        Physics.Renew();
        Active = load.Name;
        template.InstantiateScene();
        Navigation.Build();
        load.Progress = 1;
        load.IsDone = true;
        HasChanged = true;
        ActiveChanged(load.Name);
        Loaded(load.Name);
    }
}
