// Prints what things cost, one figure a line: key value unit.
var benches = new Dictionary<string, Action<string[]>>
{
    ["engine"] = _ => EngineBench.Run(),
    ["ui"] = _ => UiBench.Run(),
    ["menu"] = _ => MenuBench.Run(),
    ["battle"] = more => BattleBench.Run(BattleBench.ModeIn(more, 0), map: more.ElementAtOrDefault(1)),
    ["abilities"] = more => BattleBench.Run(BattleBench.ModeIn(more, 0), withAbilities: true),
    ["battles"] = more => Environment.ExitCode = BattlesBench.Run(more),
    ["picture"] = PictureBench.Run,
    ["compare"] = Comparison.Run,
    ["survival"] = SurvivalBench.Run,
    ["moments"] = more => Environment.ExitCode = MomentsBench.Run(more),
    ["bots"] = BotsBench.Run,
    ["backend"] = _ => BackendBench.Run().Wait(),
    ["rooms"] = more => RoomsBench.Run(more),
    ["physics"] = _ => PhysicsBench.Run(),
    ["sound"] = _ => SoundBench.Run(),
    ["animation"] = _ => AnimationBench.Run(),
    ["yard"] = YardBench.Run,
    ["maps"] = MapsBench.Run,
    ["tour"] = TourBench.Run,
    ["start"] = StartBench.Run,
};
// Added afterwards because it reads the dictionary's own keys, which happens only when it is
// called. "all" must exclude itself, or each child would start all the benches again without end.
benches["all"] = _ =>
    Own.RunAll(benches.Keys.Except(["all", "compare", "maps", "tour", "battles", "bots", "moments", "survival"]));

// Child processes made by Own.Order come through here as well: "rooms server 5000" reaches
// RoomsBench.Run with "server" and "5000". A missing or unknown name lists the choices instead.
if (args.Length > 0 && benches.TryGetValue(args[0], out Action<string[]>? bench))
    bench(args[1..]);
else
    Console.WriteLine("bench " + string.Join(" | ", benches.Keys));
