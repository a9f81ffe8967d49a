// A window to look at one thing at a time.
using Engine;
using Grimwall;

var shows = new Dictionary<string, Action<string[]>>
{
    ["scene"] = more => Scenes.Load(more[0]),
    ["template"] = more => Content.Load<Template>(more[0])!.Instantiate(),
    ["effect"] = more => EffectGallery.Show(more[0], more.Length > 1 ? TextValue.Float(more[1]) : 8, more.ElementAtOrDefault(2)),
    ["keys"] = more => new Node("keys").Add<KeysGallery>(k => k.Slow = more.Length > 0),
    ["map"] = more => MapGallery.Show(more[0], more.ElementAtOrDefault(1)),
    ["figure"] = more => FigureGallery.Show(more[0], more.ElementAtOrDefault(1)),
    ["sides"] = more => FigureGallery.Sides(more[0], more.ElementAtOrDefault(1)),
    ["close"] = more => FigureGallery.Close(more[0], more.ElementAtOrDefault(1)),
    ["skins"] = more => FigureGallery.Skins(more[0], more.ElementAtOrDefault(1)),
    ["everybody"] = more => FigureGallery.Everybody(black: more is ["black", ..]),
    ["walk"] = more => FigureGallery.Walk(more[0], more.ElementAtOrDefault(1)),
    ["film"] = more => FigureGallery.Film(more[0], more[1], more.ElementAtOrDefault(2), more.Length > 3 ? TextValue.Float(more[3]) : 0.12f),
    ["arsenal"] = more => ArsenalGallery.Play(more[0].Split(','), more[1]),
    ["sheet"] = more => SheetGallery.Show(more[0]),
    ["things"] = FigureGallery.Things,
    ["own"] = more => FigureGallery.Own(more[0], more[1], more.ElementAtOrDefault(2), more.Length > 3 ? TextValue.Float(more[3]) : 1),
    ["ownfilm"] = more => FigureGallery.OwnFilm(more[0].Split(','), more[1], TextValue.Float(more[2]), int.Parse(more[3]), more[4]),
    ["sounds"] = more => SoundGallery.Show(more[0]),
    ["controls"] = _ => UiGallery.Controls(),
    ["hand"] = _ => ByHand.Try(UiGallery.Controls()),
    ["evening"] = more => Evening.Begin(more[0], isFirst: true),
    ["morning"] = more => Evening.Begin(more[0], isFirst: false),
    ["battle"] = _ => HudGallery.Battle(),
    ["states"] = _ => UiGallery.States(),
    ["widgets"] = _ => UiGallery.Widgets(),
    ["window"] = _ => UiGallery.Window(),
    ["end"] = more => WindowGallery.End(more[0], more.ElementAtOrDefault(1) ?? "English", more.Length > 2 ? int.Parse(more[2]) : 5),
    ["over"] = more => WindowGallery.Show(more[0], more.ElementAtOrDefault(1) ?? "English", more.Length > 2 ? int.Parse(more[2]) : 200, more.Length > 3 ? int.Parse(more[3]) : 320),
};

if (args.Length == 0 || !shows.TryGetValue(args[0], out Action<string[]>? show)) { Console.WriteLine("gallery " + string.Join(" | ", shows.Keys)); return; }
int[] size = Array.IndexOf(args, "--size") is > 0 and int at ? [.. args[at + 1].Split('x').Select(int.Parse)] : [1280, 720];
if (Array.IndexOf(args, "--services") is > 0 and int url) Connection.CONFIG_SERVER_URL = args[url + 1];
Tasks.Enter();
Known.Add(typeof(CommandLine).Assembly);
if (args is ["sounds", _, var picture]) { SoundGallery.Write(args[1], picture); return; }
Screen.Run("Gallery", () =>
{
    show(args[1..]);
    Console.WriteLine("Ready");
}, size[0], size[1]);
