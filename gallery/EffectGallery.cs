/// <summary>
/// Repeats an effect in the yard: <c>effect Explosions/Frag 8</c> shows it from 8 metres. Given a folder, it saves a
/// screenshot there every tenth of a second and quits.
/// </summary>
internal sealed class EffectGallery : Component
{
    /// <summary>
    /// Seconds of Clock.Time for one showing; a step every 0.1 seconds numbers the pictures from 00
    /// up to about 16.
    /// </summary>
    private const float Life = 1.6f;
    private const float Between = 0.1f;
    private string _path = "";
    private string _folder = "";
    private Node? _now;

    public static void Show(string path, float distance, string? folder)
    {
        Content.Load<Template>("Maps/Yard")!.Instantiate();
        var eye = new Node("Viewer") { Tag = "MainCamera", LocalPosition = new(-9, 1.6f, -9 - distance) };
        eye.Add<Camera>();
        eye.LookAt(new(-9, 1.2f, -9));
        eye.Add<EffectGallery>(e =>
        {
            e._path = path;
            e._folder = folder ?? "";
        });
    }

    protected override void OnStart() => Play().Forget();

    private async Task Play()
    {
        // Explosions lie near the ground, tipped by 90 degrees; other effects hang at 1.2 metres
        // and are turned round.
        bool up = _path.StartsWith("Explosions");
        if (_folder != "")
            Directory.CreateDirectory(_folder);
        await Tasks.Frames(5, DestroyToken);
        do
        {
            _now.Alive()?.Destroy();
            _now = Content
                .Load<Template>(_path)!
                .Instantiate(
                    new Vector3(-9, up ? 0.1f : 1.2f, -9),
                    up ? Space.Rotation(-90, 0, 0) : Space.Rotation(0, 180, 0)
                );
            _now.Active = true;
            double begin = Clock.Time;
            for (int i = 0; Clock.Time - begin < Life; i++)
            {
                if (_folder != "")
                    Clock.Scale = 0.3f;
                // Waits for the due moment instead of a fixed tenth, so that delays don't add up:
                // for i = 3, reached 0.27 seconds after begin, it waits 0.03.
                await Tasks.Seconds((float)(begin + i * Between - Clock.Time), DestroyToken);
                if (_folder != "")
                    Screen.TakePicture(Path.Combine(_folder, $"{i:00}.png"));
            }
        } while (_folder == "");
        // Comes only when a folder is given; without one the showing repeats until DestroyToken
        // ends the waiting.
        App.Quit();
    }
}
