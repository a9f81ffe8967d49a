// A window to look at one thing at a time.
var shows = new Dictionary<string, (string Arguments, Action<string[]> Run)>
{
    ["scene"] = ("NAME", more => Scenes.Load(more[0])),
    ["template"] = ("PATH", more => Content.Load<Template>(more[0])!.Instantiate()),
    ["effect"] = (
        "PATH [DISTANCE] [DIR]",
        more => EffectGallery.Show(more[0], more.Length > 1 ? TextValue.Float(more[1]) : 8, more.ElementAtOrDefault(2))
    ),
    ["keys"] = ("[slow]", more => new Node("keys").Add<KeysGallery>(k => k.Slow = more.Length > 0)),
    ["map"] = ("NAME [DIR]", more => MapGallery.Show(more[0], more.ElementAtOrDefault(1))),
    ["figure"] = ("FIGURE [WEAPON]", more => FigureGallery.Show(more[0], more.ElementAtOrDefault(1))),
    ["sides"] = ("FIGURE [WEAPON]", more => FigureGallery.Sides(more[0], more.ElementAtOrDefault(1))),
    ["close"] = ("FIGURE [WEAPON]", more => FigureGallery.Close(more[0], more.ElementAtOrDefault(1))),
    ["skins"] = ("FIGURE [WEAPON]", more => FigureGallery.Skins(more[0], more.ElementAtOrDefault(1))),
    ["everybody"] = ("[black]", more => FigureGallery.Everybody(black: more is ["black", ..])),
    ["walk"] = ("FIGURE [WEAPON]", more => FigureGallery.Walk(more[0], more.ElementAtOrDefault(1))),
    ["film"] = (
        "FIGURE CLIP [WEAPON] [SECONDS]",
        more =>
            FigureGallery.Film(
                more[0],
                more[1],
                more.ElementAtOrDefault(2),
                more.Length > 3 ? TextValue.Float(more[3]) : 0.12f
            )
    ),
    ["arsenal"] = ("ID[+DEVICE],... DIR", more => ArsenalGallery.Play(more[0].Split(','), more[1])),
    ["shop"] = ("windows|items|chests DIR LANGUAGE", more => ShopGallery.Show(more[0], more[1], more[2])),
    ["ability"] = (
        "NAME,... DIR alone|use|watch",
        more => AbilityGallery.Play(more[0].Split(','), more[1], more[2]).Forget()
    ),
    ["sheet"] = ("weapons|attachments|skins|consumables", more => SheetGallery.Show(more[0])),
    ["things"] = ("NAME...", FigureGallery.Things),
    ["own"] = (
        "FIGURE WEAPON [STATE] [PACE]",
        more =>
            FigureGallery.Own(
                more[0],
                more[1],
                more.ElementAtOrDefault(2),
                more.Length > 3 ? TextValue.Float(more[3]) : 1
            )
    ),
    ["ownfilm"] = (
        "WEAPON,... STATE SECONDS COUNT DIR",
        more =>
            FigureGallery.OwnFilm(more[0].Split(','), more[1], TextValue.Float(more[2]), int.Parse(more[3]), more[4])
    ),
    ["sounds"] = ("FOLDER [PICTURE]", more => SoundGallery.Show(more[0])),
    ["controls"] = ("", _ => UiGallery.Controls()),
    ["hand"] = ("", _ => ByHand.Try(UiGallery.Controls())),
    ["evening"] = ("DIR", more => Evening.Begin(more[0], isFirst: true)),
    ["errands"] = ("DIR [LANGUAGE]", more => Evening.RunErrands(more[0], more.ElementAtOrDefault(1) ?? "English")),
    ["quests"] = ("DIR LANGUAGE", more => Evening.RunQuests(more[0], more[1])),
    ["shopping"] = ("DIR", more => Evening.GoShopping(more[0])),
    ["morning"] = ("DIR", more => Evening.Begin(more[0], isFirst: false)),
    ["modes"] = ("DIR MODE...", more => Evening.TryModes(more[0], [.. more[1..].Select(Enum.Parse<BattleModeType>)])),
    ["battle"] = ("", _ => HudGallery.Battle()),
    ["watch"] = (
        "[MODE]",
        more =>
            BotWatch
                .Begin(
                    Enum.TryParse(more.FirstOrDefault(), out BattleModeType mode) ? mode : BattleModeType.TeamClassic
                )
                .Forget()
    ),
    ["states"] = ("", _ => UiGallery.States()),
    ["widgets"] = ("", _ => UiGallery.Widgets()),
    ["window"] = ("", _ => UiGallery.Window()),
    ["end"] = (
        "MODE [LANGUAGE] [SECONDS] [MAP]",
        more =>
            WindowGallery.End(
                more[0],
                more.ElementAtOrDefault(1) ?? "English",
                more.Length > 2 ? int.Parse(more[2]) : 5,
                more.Length > 3 && Scenes.Exists(more[3]) ? more[3] : Storage.Scene.ASSAULT
            )
    ),
    ["over"] = (
        "NAME [LANGUAGE] [BEFORE] [WON]",
        more =>
            WindowGallery.Show(
                more[0],
                more.ElementAtOrDefault(1) ?? "English",
                more.Length > 2 ? int.Parse(more[2]) : 200,
                more.Length > 3 ? int.Parse(more[3]) : 320
            )
    ),
};

if (args.Length == 0 || !shows.TryGetValue(args[0], out var show))
{
    Console.WriteLine("gallery COMMAND [--size WIDTHxHEIGHT] [--services URL]");
    foreach (var (name, command) in shows)
        Console.WriteLine($"  {name, -10} {command.Arguments}".TrimEnd());
    return;
}
int[] size = Array.IndexOf(args, "--size") is > 0 and int at
    ? [.. args[at + 1].Split('x').Select(int.Parse)]
    : [1280, 720];
if (Array.IndexOf(args, "--services") is > 0 and int url)
    Connection.CONFIG_SERVER_URL = args[url + 1];
Tasks.Enter();
GallerySetup.Register();
if (args is ["sounds", _, var picture])
{
    SoundGallery.Write(args[1], picture);
    return;
}
Screen.Run(
    "Gallery",
    () =>
    {
        show.Run(args[1..]);
        if (args[0] != "watch") // it says so itself, once the bots fight
            Console.WriteLine("Ready");
    },
    (size[0], size[1])
);
