/*
 * Covers the two singleton bases and the lookup of settings by type. Singleton makes a plain
 * object on demand, SingletonMonoBehavior puts a component on a node of its own, and Configuration
 * finds the settings object of a requested type among its references. The small nested types give
 * each test something of its own, so the static instances don't mix with the game's.
 */
using Xunit;

public sealed class SingletonTests : IDisposable
{
    private readonly OwnContent _content = new();

    public void Dispose() => _content.Dispose();

    private sealed class Store : Singleton<Store>;

    private sealed class Keeper : SingletonMonoBehavior<Keeper>;

    public sealed class Sound : ConfigBase
    {
        public int Volume = 3;
    }

    public sealed class Picture : ConfigBase
    {
        public int Size = 7;
    }

    [Fact]
    public void OneObjectUntilItIsDropped()
    {
        Store first = Store.Instance;
        Assert.Same(first, Store.Instance);
        first.Destroy();
        // Destroy only forgets the object; the next read makes another.
        Assert.NotSame(first, Store.Instance);
    }

    [Fact]
    public void TheFirstComponentStaysAndNoneComesAfterIt()
    {
        Keeper made = Keeper.Instance!;
        Assert.Equal(typeof(Keeper).FullName, made.Node.Name);
        Node second = new("second");
        second.Add<Keeper>();
        // The second Keeper takes its whole node with it, not just the component, and the first
        // stays the instance.
        Loop.Frame(0);
        Assert.Equal((false, true), (second.IsAlive(), made.IsAlive()));
        Assert.Same(made, Keeper.Instance);
        made.Node.Destroy();
        Loop.Frame(0);
        // Once the component has been destroyed, reading Instance gives null and makes no
        // replacement, which the empty search confirms.
        Assert.Null(Keeper.Instance);
        Assert.Empty(Node.FindAll<Keeper>());
    }

    [Fact]
    public void SettingsComeByTheirKindOrByDefault()
    {
        LoggedErrors.Expect("can't find any Picture");
        // The written settings use Sound as an element name, so this assembly must be registered
        // before they are loaded.
        TypeRegistry.Add(typeof(SingletonTests).Assembly);
        _content.Write("Settings/Loud", """<Sound Volume="9"/>""");
        _content.Write("Settings/Quiet", """<Sound Volume="1"/>""");
        _content.Write(
            "ScriptableObject/Configuration",
            """<Configuration _configRefs="Settings/Loud, Settings/Quiet"/>"""
        );
        // the game's own is kept for the whole run
        Configuration parts = PrefabLoader.LoadObject<Configuration>("ScriptableObject/Configuration")!;
        // Both references are of type Sound and the first one listed wins, giving 9. There is no
        // Picture, so the error is logged and an object with its field defaults, 7, is returned.
        Assert.Equal((9, 7), (parts.GetInternal<Sound>().Volume, parts.GetInternal<Picture>().Size));
    }
}
