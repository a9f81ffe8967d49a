// A window to look at one thing at a time.
using Engine;
using Grimwall;

var shows = new Dictionary<string, Action<string[]>>
{
    ["scene"] = more => Scenes.Load(more[0]),
    ["template"] = more => Content.Load<Template>(more[0])!.Instantiate(),
    ["keys"] = more => new Node("keys").Add<KeysGallery>(k => k.Slow = more.Length > 0),
    ["map"] = more => MapGallery.Show(more[0], more.ElementAtOrDefault(1)),
    ["controls"] = _ => UiGallery.Controls(),
};

if (args.Length == 0 || !shows.TryGetValue(args[0], out Action<string[]>? show)) { Console.WriteLine("gallery " + string.Join(" | ", shows.Keys)); return; }
Tasks.Enter();
Known.Add(typeof(CommandLine).Assembly);
Screen.Run("Gallery", () =>
{
    show(args[1..]);
    Console.WriteLine("Ready");
});
