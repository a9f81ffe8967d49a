/*
 * Tests how XML files become nodes, assets and scenes, and how mistakes in them are reported. Each
 * test writes small files into a temporary folder that stands in for Content.Folder, loads or
 * checks them, and looks at the result. The types at the top are what the files name: Board
 * supplies events and a property with a setter, Opener has private fields of many kinds and
 * methods for events to call, and both record what happened to them. The later tests leave the
 * nodes alone and compare the exact messages of ContentCheck and TemplateReader.
 */
using System.IO.Compression;
using Xunit;

public enum Wing
{
    Left,
    Right,
}

public sealed class Stop
{
    public float Angle;
    /// <summary>
    /// A default that must survive when the file sets nothing: the first stop of the door test
    /// expects 1.
    /// </summary>
    public float Seconds = 1;
    public Node? At;
}

public sealed class Tuning : Asset
{
    public float Speed;
    public List<Stop> Stops = [];
    public Template? Model;
}

public interface IShape;

/// <summary>
/// Fills a field whose type is only the interface: the element inside _shape chooses this class by
/// its name.
/// </summary>
public sealed class Round : IShape
{
    public float Radius;
}

public sealed class Board : Widget
{
    /// <summary>
    /// Starts with an empty delegate, so Press works on a board whose file names no handler.
    /// </summary>
    public event Action Click = delegate { };
    public event Action<int> Chosen = delegate { };
    public string Text
    {
        get;
        set
        {
            // Counts runs of the setter. The initial empty text goes straight into the backing
            // field and isn't counted, so a board given one text by its file has Drawn 1.
            field = value;
            Drawn++;
        }
    } = "";
    public int Drawn;

    public void Press() => Click();

    public void Choose(int number) => Chosen(number);
}

/// <summary>
/// Its fields and handlers are private, and nothing in code sets or calls them except by way of
/// templates. Renaming one means changing the XML in the tests below too.
/// </summary>
public sealed class Opener : Component
{
    private Node? _handle;
    private Board? _panel;
    private Tuning? _tuning;
    private List<Board> _panels = [];
    private Stop[] _stops = [];
    private Wing _wing;
    private Vector3 _way;
    private float? _limit;
    private string[] _words = [];
    private IShape? _shape;
    public readonly List<string> Heard = [];

    private void Open() => Heard.Add("open");

    /// <summary>
    /// Shows that the arguments written in the file are converted: true arrives as a bool and word
    /// as a string.
    /// </summary>
    private void Show(bool on, string word) => Heard.Add($"{on} {word}");

    private void Pick(int number) => Heard.Add($"pick {number}");

    /// <summary>
    /// Gives the tests a view of the private fields at the moment of the call.
    /// </summary>
    public (
        Node? Handle,
        Board? Board,
        Tuning? Tuning,
        List<Board> Panels,
        Stop[] Stops,
        Wing Wing,
        Vector3 Way,
        float? Limit,
        string[] Words,
        IShape? Shape
    ) All => (_handle, _panel, _tuning, _panels, _stops, _wing, _way, _limit, _words, _shape);
    public string Woke = "";

    /// <summary>
    /// Records the handle and the parent at the moment of waking, so a missing name reveals a field
    /// or parent that was set too late.
    /// </summary>
    protected override void OnWake() => Woke = $"{_handle?.Name} {Node.Parent?.Name}";
}

public sealed class TemplateTests : IDisposable
{
    private readonly string _before = Content.Folder;
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    /// <summary>What the game keeps for the whole run.</summary>
    private readonly Node[] _others = [.. Node.Roots];

    public TemplateTests()
    {
        Tasks.Enter();
        // Makes the classes of this assembly known, so that files can name them as elements.
        TypeRegistry.Add(typeof(TemplateTests).Assembly);
        Content.Folder = _folder;
    }

    public void Dispose()
    {
        Content.Folder = _before;
        Directory.Delete(_folder, true);
        // Spares the roots that existed before the test, as other tests in the same run may still
        // need them.
        foreach (Node root in Node.Roots.Except(_others).ToArray())
            root.Destroy();
        Loop.Frame(0);
    }

    private void Write(string file, string text)
    {
        string path = Path.Combine(_folder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    [Fact]
    public void FieldsOfAllKindsAreFilledBeforeAnythingWakes()
    {
        Write("Doors/Fast.xml", """<Tuning Speed="2.5"><Stops><Item Angle="30"/></Stops></Tuning>""");
        Write(
            "Doors/Door.xml",
            """
            <Object Layer="12" Tag="wood">
              <Opener _handle="@Handle" _panel="@Sign" _panels="@Sign @Other" _tuning="Doors/Fast" _wing="Right" _way="1 0 2.5" _limit="3" _words="one, two three" Enabled="false">
                <_stops><Stop Angle="90" At="@Handle"/> <Item Angle="5" Seconds="2"/></_stops>
                <_shape><Round Radius="2"/></_shape>
              </Opener>
              <Object Name="Handle" Position="0 1 0" Rotation="0 90 0"/>
              <Board Name="Sign" Text="hello" Click="Open; @Door.Show(true, word); @Handle.Active(false)" Chosen="Pick"><Board Name="Other" Click="Open"/></Board>
            </Object>
            """.Replace("@Door.", "@Object.")
        );
        var parent = new Node("house");
        string seen = "";
        // The callback runs after the object is built but before it wakes: Woke is still empty and
        // the node not active, so seen is just "False".
        Node door = Content
            .Load<Template>("Doors/Door")!
            .Instantiate(parent, node => seen = node.Get<Opener>()!.Woke + node.ActiveInScene);
        Assert.Equal(("Door (copy)", "False", 12, "wood"), (door.Name, seen, door.Layer, door.Tag));
        Opener opener = door.Get<Opener>()!;
        // Both names are there, so handle and parent were set before OnWake, which runs even
        // though the component is switched off.
        Assert.Equal("Handle house", opener.Woke);
        Assert.False(opener.Enabled);
        var all = opener.All;
        Assert.Same(door.Child("Handle"), all.Handle);
        Assert.Equal(["Sign", "Other"], all.Panels.Select(p => p.Node.Name));
        Assert.Equal((2.5f, 30f), (all.Tuning!.Speed, all.Tuning.Stops[0].Angle));
        // The field holds the one shared asset that Load gives too, not a reading of its own.
        Assert.Same(Content.Load<Tuning>("Doors/Fast"), all.Tuning);
        Assert.Equal([(90f, 1f, "Handle"), (5f, 2f, null)], all.Stops.Select(s => (s.Angle, s.Seconds, s.At?.Name)));
        Assert.Equal((Wing.Right, new Vector3(1, 0, 2.5f), 3f), (all.Wing, all.Way, all.Limit));
        // Words are parted at commas only, and the space after the comma is dropped.
        Assert.Equal(["one", "two three"], all.Words);
        Assert.Equal(2, ((Round)all.Shape!).Radius);
        Assert.Equal(("hello", 1), (all.Board!.Text, all.Board.Drawn));
        all.Board.Press();
        all.Board.Choose(7);
        // Press brings the first two entries, Choose(7) the third: its handler is written without
        // arguments and takes the number from the event.
        Assert.Equal(["open", "True word", "pick 7"], opener.Heard);
        Assert.False(all.Handle!.Active);
    }

    [Fact]
    public void AnInsertedTemplateKeepsItsNamesAndTakesChanges()
    {
        Write(
            "Row.xml",
            """<Board Text="row"><Opener _handle="@Name" _panel="@Row" _words="a, b"/> <Board Name="Name" Text="?"/> <Board Name="Icon"/></Board>""".Replace(
                "@Row",
                "@Board"
            )
        );
        // Inserts Row twice. The second time it changes the text, place and words, alters the
        // inner board called Name and adds one called More.
        Write(
            "Window.xml",
            """
            <Object>
              <Use Path="Row" Name="First"/>
              <Use Path="Row" Name="Second" Text="changed" Position="0 40">
                <Opener _words="c"/>
                <Board Name="Name" Text="Second name" Click="@Last.Active(false)"/>
                <Board Name="More"/>
              </Use>
              <Board Name="Last"/>
              <Opener _panels="@First @Second @More"/>
            </Object>
            """
        );
        Node window = Content.Load<Template>("Window")!.Instantiate();
        Node first = window.Child("First")!,
            second = window.Child("Second")!;
        // The change to Name is merged into the existing child, which keeps its place, and the new
        // child comes last.
        Assert.Equal(["Name", "Icon", "More"], second.Children.Select(c => c.Name));
        Assert.Equal(
            ("row", "changed", "?", "Second name"),
            (
                first.Get<Board>()!.Text,
                second.Get<Board>()!.Text,
                first.Child("Name")!.Get<Board>()!.Text,
                second.Child("Name")!.Get<Board>()!.Text
            )
        );
        Assert.Equal(40, second.LocalPosition.Y);
        // Both copies have a child called Name, and the handle must be the one inside the same
        // copy. It also survives that the change mentions only _words.
        Assert.Same(second.Child("Name"), second.Get<Opener>()!.All.Handle);
        Assert.Same(second.Get<Board>(), second.Get<Opener>()!.All.Board);
        // The new list replaces "a, b" and isn't added to it.
        Assert.Equal(["c"], second.Get<Opener>()!.All.Words);
        // The window can name an object added inside an insertion, such as More.
        Assert.Equal(["First", "Second", "More"], window.Get<Opener>()!.All.Panels.Select(p => p.Node.Name));
        second.Child("Name")!.Get<Board>()!.Press();
        Assert.False(window.Child("Last")!.Active);
    }

    [Fact]
    public void ALivingCopyHasWhatTheOriginalBecameAndItsOwnInside()
    {
        Write(
            "List.xml",
            """
            <Object>
              <Opener Name2="x"/>
              <Board Name="Row" Active="false" Text="row" Click="@Label.Active(false); Open">
                <Opener _handle="@Label" _panel="@Title"><_stops><Stop At="@Label"/></_stops></Opener>
                <Board Name="Label" Text="?"/>
              </Board>
              <Board Name="Title"/>
            </Object>
            """.Replace(" Name2=\"x\"", "")
        );
        Node list = Content.Load<Template>("List")!.Instantiate();
        Node row = list.Child("Row")!;
        // Changed after loading, so a copy made from the file would still show "?" at the origin.
        row.Child("Label")!.Get<Board>()!.Text = "gold";
        row.LocalPosition = Vector3.UnitX;
        // Row is inactive in the file; switching the copy on in the callback lets it wake with its
        // fields filled.
        Node copy = row.Copy(list, node => node.Active = true);
        // A copy of a copy, taken before any press, so it must carry the same references forward
        // and have a label that is still active.
        Node again = copy.Copy(list);
        foreach (Node one in new[] { copy, again })
        {
            Opener opener = one.Get<Opener>()!;
            Assert.Equal(("gold", Vector3.UnitX), (one.Child("Label")!.Get<Board>()!.Text, one.LocalPosition));
            // References to nodes within the copied row now point into the copy, also those inside
            // the list of stops. Title lies outside the row, so that reference stays with the
            // shared one.
            Assert.Same(one.Child("Label"), opener.All.Handle);
            Assert.Same(one.Child("Label"), opener.All.Stops[0].At);
            Assert.Same(list.Child("Title")!.Get<Board>(), opener.All.Board);
            Assert.Equal("Label " + list.Name, opener.Woke);
            one.Get<Board>()!.Press();
            // The press goes to the copy's own handlers: its label goes off while that of the
            // first row stays on.
            Assert.Equal((false, true), (one.Child("Label")!.Active, row.Child("Label")!.Active));
            Assert.Equal(["open"], opener.Heard);
        }
        Assert.Equal(("Row (copy)", "Row (copy) (copy)"), (copy.Name, again.Name));
    }

    [Fact]
    public void TheChildrenOfASceneBecomeItsRoots()
    {
        LoggedErrors.Expect("There is no scene \"Moon\"");
        Write(
            "Scenes/Yard.xml",
            """<Scene><Opener _handle="@Tree"/><Object Name="Tree"/><Object Name="Keeper" Persistent="true"/></Scene>"""
        );
        Write("Scenes/Hall.xml", """<Scene><Object Name="Floor"/></Scene>""");
        var loaded = new List<string>();
        // Notes the roots at the very moment a scene reports itself loaded, leaving out those that
        // were there before the test.
        void Note(string name) =>
            loaded.Add($"{name}: {string.Join(' ', Node.Roots.Except(_others).Select(r => r.Name))}");
        Scenes.Loaded += Note;
        // An unknown scene gives null and a logged error, and raises no Loaded event, as the list
        // below shows.
        Assert.Null(Scenes.Load("Moon"));
        foreach (string name in new[] { "Yard", "Hall" })
        {
            SceneLoad load = Scenes.Load(name)!;
            Assert.True(Loop.RunUntil(() => load.IsDone, 5));
        }
        Scenes.Loaded -= Note;
        // A component written directly under the scene becomes a root named after its type. Keeper
        // is persistent, so it outlives the Yard and stands before the Floor of the Hall.
        Assert.Equal(["Yard: Opener Tree Keeper", "Hall: Keeper Floor"], loaded);
    }

    [Fact]
    public void ChangedFilesAreReadAgain()
    {
        LoggedErrors.Expect("Outer.xml(1,14)");
        Write("Fast.xml", """<Tuning Speed="1"/>""");
        Write("Inner.xml", """<Board Text="old"/>""");
        Write("Outer.xml", """<Object><Use Path="Inner"/></Object>""");
        Tuning tuning = Content.Load<Tuning>("Fast")!;
        Template outer = Content.Load<Template>("Outer")!;
        // Makes a new instance at each call, so it shows what the template holds now and not what
        // older copies hold.
        string Text() => outer.Instantiate().Children[0].Get<Board>()!.Text;
        Assert.Equal("old", Text());
        Write("Fast.xml", """<Tuning Speed="2"/>""");
        Content.ReadAgain("Fast.xml");
        Write("Inner.xml", """<Board Text="new"/>""");
        // Only the inner file is read again, yet the outer template that uses it must give the new
        // text.
        Content.ReadAgain("Inner.xml");
        Write("Later.xml", "<Tuning/>");
        Content.ReadAgain("Later.xml");
        // The tuning was loaded before the change and still shows the new speed: reading again
        // refills the same object, so references held elsewhere stay good.
        Assert.Equal((2f, "new", true), (tuning.Speed, Text(), Content.Exists<Tuning>("Later")));
        Assert.Same(tuning, Content.Load<Tuning>("Fast"));
        Write("Outer.xml", "<Object><Torn");
        Content.ReadAgain("Outer.xml");
        Assert.Equal("new", Text());
    }

    [Fact]
    public void LoadedBundlesComeFirst()
    {
        Write("Weapons/Pistol.xml", """<Tuning Speed="1"/>""");
        Write("Weapons/Rifle.xml", """<Tuning Speed="1"/>""");
        Write("bundles/first_game.txt", "# all\nWeapons/*\n");
        // Without a bundle the file can be loaded by path, but its short lower-case name isn't
        // known as a bundled asset.
        Assert.Equal((false, 1f), (Content.IsAssetInBundle("pistol"), Content.Load<Tuning>("Weapons/Pistol")!.Speed));
        Tuning before = Content.Load<Tuning>("Weapons/Pistol")!;
        Content.LoadBundle("first_game");
        Assert.True(Content.IsAssetInBundle("pistol"));
        // This bundle is only a list of patterns for files in the folder, so the asset is the very
        // object that was loaded before.
        Assert.Same(before, Content.Load<Tuning>("Weapons/Pistol"));
        var archive = new MemoryStream();
        // The archive must be closed before ToArray, as the zip directory is written only then.
        using (var zip = new ZipArchive(archive, ZipArchiveMode.Create, leaveOpen: true))
            foreach (string name in new[] { "Weapons/Pistol.xml", "../../outside.xml" })
                using (var writer = new StreamWriter(zip.CreateEntry(name).Open()))
                    writer.Write("""<Tuning Speed="9"/>""");
        Content.LoadBundle("second_new", archive.ToArray());
        // The bundle loaded later wins for the pistol, and the rifle, which it lacks, still comes
        // from the folder.
        Assert.Equal(
            (9f, 1f),
            (Content.Load<Tuning>("Weapons/Pistol")!.Speed, Content.Load<Tuning>("Weapons/Rifle")!.Speed)
        );
        Content.UnloadBundle("second_new");
        // Unloading uncovers the earlier object itself, not a new reading of it.
        Assert.Same(before, Content.Load<Tuning>("Weapons/Pistol"));
        Content.UnloadBundle("first_game");
        Assert.Throws<InvalidDataException>(() => Content.LoadBundle("torn", [1, 2, 3]));
        // None of these names an asset: an absolute path, two with a step upwards, even where it
        // leads back to a real file, and one in the wrong case.
        foreach (
            string path in new[] { "/etc/passwd", "../Weapons/Pistol", "Weapons/../Weapons/Pistol", "weapons/pistol" }
        )
            Assert.Null(Content.Load<Tuning>(path));
    }

    [Fact]
    public void TheCheckFindsWhatWasLeftEmpty()
    {
        Write("Lamp.xml", """<Object><Lamp _switch="@Object" Shown="x"/></Object>""");
        Write("Dark.xml", "<Object>\n  <Lamp Shown=\"x\"/></Object>");
        // Leaves both required fields empty and still isn't reported; Whole.xml fills them where
        // it inserts this part.
        Write("Part.xml", """<Lamp/>""");
        Write("Whole.xml", """<Object><Use Path="Part" _switch="@Object" Shown="x"/></Object>""");
        Write("Bad.xml", """<Object><Lamp _swich="x"/></Object>""");
        // One misspelt field in Bad.xml brings two messages, one for the unknown name and one for
        // the _switch that stays empty, besides the missing Shown. The column is that of the
        // element or attribute name, counted from 1.
        Assert.Equal(
            [
                "Bad.xml(1,10): Lamp.Shown is not set",
                "Bad.xml(1,10): Lamp._switch is not set",
                "Bad.xml(1,15): Lamp has no field \"_swich\"; did you mean \"_switch\"?",
                "Dark.xml(2,4): Lamp._switch is not set",
            ],
            ContentCheck.Problems()
        );
    }

    [Fact]
    public void TheCheckRefusesToFillAnUnmarkedPrivateField()
    {
        // The same file without _bulb passes in the test above, so the missing mark is the only
        // thing complained about.
        Write("Lamp.xml", """<Object><Lamp _switch="@Object" _bulb="@Object" Shown="x"/></Object>""");
        Assert.Equal(
            ["Lamp.xml(1,33): TemplateTests+Lamp._bulb is not marked [FromTemplate]"],
            ContentCheck.Problems()
        );
    }

    [Fact]
    public void TheCheckNamesComponentsThatNothingUsesAndStaleDormantMarks()
    {
        Write("Shipped.xml", "<Object><Fuse/><Siren/></Object>");
        Write("Sample.xml", "<Object><Opener/></Object>");
        Type[] types = [typeof(Fuse), typeof(Lamp), typeof(Opener), typeof(Siren), typeof(SpareFuse)];
        // The filter counts only Shipped.xml as in use. Fuse stands in it and Lamp is added by
        // Fuse's code; Opener occurs only in the sample. Siren is used despite its mark, while
        // SpareFuse is marked and unused, so it raises nothing.
        Assert.Equal(
            ["Opener is in no template, and no code adds it", "TemplateTests+Siren is in use, but marked [Dormant]"],
            ContentCheck.WiringProblems(types, file => file.Path == "Shipped")
        );
    }

    private sealed class Fuse : Component
    {
        /// <summary>
        /// This call is what makes Lamp count as used in the wiring test; without it Lamp would be
        /// listed there too.
        /// </summary>
        protected override void OnWake() => Node.Add<Lamp>();
    }

    [Dormant("Nothing raises an alarm.")]
    private sealed class Siren : Component;

    [Dormant("No fuse ever blows.")]
    private sealed class SpareFuse : Component;

    /// <summary>
    /// Covers the cases the check tells apart: _switch is marked and must be set, _bulb is private
    /// without a mark, _found is filled by code and isn't asked for. Shown is public and not
    /// nullable, so it is required without a mark.
    /// </summary>
    private sealed class Lamp : Component
    {
#pragma warning disable CS8618
        [FromTemplate]
        private Node _switch;
        private Node? _bulb;
        private Node _found;
        public string Shown { get; private set; }

        protected override void OnWake() => _found = _bulb ?? _switch ?? _found;
    }

    [Fact]
    public void EveryMistakeIsNamedWithItsPlaceInOneRun()
    {
        // Nearly each attribute holds a mistake of another kind. The last line inserts the file
        // into itself, which must be reported and not followed without end. Two numbers for _way
        // are no mistake and have no entry below.
        Write(
            "Bad.xml",
            """
            <Board Txt="a" Position="1,5 0 0">
              <Opner/>
              <Opener _handle="@Nobody" _panel="@Bare" _wing="Rigth" _tuning="Doors/Fats" _limit="1,5" _way="1 2"/>
              <Object Name="Bare" Text="x"/>
              <Board Name="Twin" Click="Opn"/> <Board Name="Twin" Click="@Twin.Press"/>
              <Opener><_stops><Stop Angel="1"/></_stops></Opener>
              <Use Path="Bad"/> <Use Path="Gone"/>
            </Board>
            """
        );
        Write("Doors/Fast.xml", "<Tuning/>");
        Write("Torn.xml", "<Board>\n  <Board>");
        string[] expected =
        [
            "Bad.xml(1,8): Board has no field \"Txt\"; did you mean \"Text\"?",
            "Bad.xml(1,16): Position: \"1,5\" is no number",
            "Bad.xml(2,4): no component \"Opner\"; did you mean \"Opener\"?",
            "Bad.xml(3,11): Opener._handle: no object named \"Nobody\"",
            "Bad.xml(3,29): Opener._panel: \"Bare\" has no Board",
            "Bad.xml(3,44): Opener._wing: Wing has no \"Rigth\"; did you mean \"Right\"?",
            "Bad.xml(3,58): Opener._tuning: there is no Tuning \"Doors/Fats\"; did you mean \"Doors/Fast\"?",
            "Bad.xml(3,79): Opener._limit: \"1,5\" is no number",
            "Bad.xml(4,23): an object has no \"Text\"",
            "Bad.xml(5,22): Board.Click: no method \"Opn\" with what the event brings on this object or above",
            "Bad.xml(5,55): Board.Click: 2 objects named \"Twin\"",
            "Bad.xml(6,25): Stop has no field \"Angel\"; did you mean \"Angle\"?",
            "Bad.xml(7,4): \"Bad\" would contain itself",
            "Bad.xml(7,22): there is no template \"Gone\"",
        ];
        // Both sides are sorted, so the test fixes which problems are found but not their order.
        Assert.Equal(expected.Order(), TemplateReader.Read(Content.Find("Bad", ".xml")!).Problems.Order());
        // Only the file and the line are compared; the column and wording after them are left
        // open.
        Assert.StartsWith("Torn.xml(2,", Assert.Single(TemplateReader.Read(Content.Find("Torn", ".xml")!).Problems));
    }
}
