using System.Collections.Concurrent;
using System.IO.Compression;

namespace Engine;

/// <summary>
/// Loads content by path, from the loaded bundles first and then from content/. A path's object is cached. Thread-safe.
/// </summary>
public static class Content
{
    internal sealed record Kind(Type Type, string Extension, Func<ContentFile, object?> Read);

    private static readonly ConcurrentDictionary<Type, Kind[]> Kinds = [];
    private static volatile Dictionary<string, ContentFile>? _files;
    private static volatile Bundle[] _bundles = [];
    private static volatile string[] _addedFolders = [];
    private static readonly Lock Changing = new();

    /// <summary>The content/ folder, found beside the program or in a folder above it.</summary>
    public static string Folder
    {
        get =>
            field ??=
                Above(AppContext.BaseDirectory)
                ?? throw new DirectoryNotFoundException(
                    $"There is no folder content/ at or above {AppContext.BaseDirectory}"
                );
        internal set
        {
            field = value;
            _files = null;
        }
    }

    /// <summary>
    /// Adds the files of another folder, given relative to <see cref="Folder"/>, to the content. A missing folder adds
    /// nothing.
    /// </summary>
    public static void AddFolder(string relativePath)
    {
        lock (Changing)
        {
            _addedFolders = [.. _addedFolders, relativePath];
            if (_files is not null)
                _files = Index(_files);
        }
    }

    private static IEnumerable<string> Folders =>
        _addedFolders
            .Select(path => Path.GetFullPath(Path.Combine(Folder, path)))
            .Where(Directory.Exists)
            .Prepend(Folder);

    private static string? Above(string? folder)
    {
        for (; folder is not null; folder = Path.GetDirectoryName(folder))
            if (Directory.Exists(Path.Combine(folder, "content", "bundles")))
                return Path.Combine(folder, "content");
        return null;
    }

    static Content()
    {
        Register(".xml", file => new Template { Path = file.Path });
        Register(".xml", ReadAsset);
        Register(".svg", Sprite.Read);
        Register(".xml", Drawing.Read);
        Register(".svg", Texture.Read);
        Register(".xml", Texture.Read);
        Register(".json", file => file.ReadText());
        Register(".txt", file => file.ReadText());
    }

    private static Asset? ReadAsset(ContentFile file)
    {
        var problems = new List<string>();
        Asset? asset = TemplateReader.ReadAsset(file, problems);
        foreach (string problem in problems)
            Log.Error(problem);
        asset?.OnRead();
        return asset;
    }

    /// <summary>
    /// Registers a loader for a type and file extension. <c>read</c> may run on any thread, once for each file.
    /// </summary>
    public static void Register<T>(string extension, Func<ContentFile, T?> read)
        where T : class =>
        Kinds.AddOrUpdate(
            typeof(T),
            [new(typeof(T), extension, read)],
            (_, before) => [.. before, new(typeof(T), extension, read)]
        );

    /// <summary>The loaders for a type: its own, or else those of its nearest base type.</summary>
    private static Kind[] KindsOf(Type type)
    {
        for (Type? t = type; t is not null; t = t.BaseType)
            if (Kinds.TryGetValue(t, out Kind[]? kinds))
                return kinds;
        return
            type.IsInterface
            && TypeRegistry.Names(type).Any(name => TypeRegistry.Find(name, type)?.IsSubclassOf(typeof(Asset)) == true)
            ? Kinds[typeof(Asset)]
            : [];
    }

    internal static bool IsKind(Type type) => type != typeof(object) && KindsOf(type).Length > 0;

    /// <summary>Loads the content at a path, or returns null if there is none of that type.</summary>
    public static T? Load<T>(string path)
        where T : class => Load(typeof(T), path) as T;

    internal static object? Load(Type type, string path)
    {
        foreach (Kind kind in KindsOf(type))
        {
            if (Find(path, kind.Extension) is not { } file)
                continue;
            object? made = file
                .Made.GetOrAdd(
                    kind,
                    static (kind, file) =>
                        new(() =>
                        {
                            try
                            {
                                return kind.Read(file);
                            }
                            catch (Exception failure)
                            {
                                Log.Error($"{file.Place}: {failure.Message}");
                                return null;
                            }
                        }),
                    file
                )
                .Value;
            if (type.IsInstanceOfType(made))
                return made;
        }
        return null;
    }

    public static bool Exists<T>(string path)
        where T : class => Exists(typeof(T), path);

    internal static bool Exists(Type type, string path)
    {
        foreach (Kind kind in KindsOf(type))
            if (Find(path, kind.Extension) is not null)
                return true;
        return false;
    }

    /// <summary>
    /// Frees what nothing refers to any more, such as the last map's meshes. Their memory on the graphics card goes with
    /// their finalizers, and a game that hardly allocates would never get round to those. Takes a moment.
    /// </summary>
    public static void ReleaseUnused() => GC.Collect();

    // ---- files

    /// <summary>Paths are only looked up in lists made beforehand, so no path leads out of the content.</summary>
    internal static ContentFile? Find(string path, string extension)
    {
        string key = path + extension;
        foreach (Bundle bundle in _bundles)
            if (bundle.Files.TryGetValue(key, out ContentFile? bundled))
                return bundled;
        return Files.GetValueOrDefault(key);
    }

    private static Dictionary<string, ContentFile> Files
    {
        get
        {
            if (_files is { } files)
                return files;
            lock (Changing)
                return _files ??= Index();
        }
    }

    private static Dictionary<string, ContentFile> Index(Dictionary<string, ContentFile>? known = null)
    {
        var files = new Dictionary<string, ContentFile>();
        foreach (string root in Folders)
        foreach (string file in Directory.EnumerateFiles(root, "*", SearchOption.AllDirectories))
        {
            string name = Path.GetRelativePath(root, file).Replace('\\', '/');
            if (known?.TryGetValue(name, out ContentFile? same) == true)
                files[name] = same;
            else
                Add(files, name, () => File.OpenRead(file));
        }
        return files;
    }

    internal static void Add(Dictionary<string, ContentFile> files, string name, Func<Stream> open)
    {
        string extension = Path.GetExtension(name);
        files[name] = new(name[..^extension.Length], extension, open);
    }

    internal static IEnumerable<ContentFile> All(string extension) => Files.Values.Where(f => f.Extension == extension);

    internal static string Nearest(string path) => TypeRegistry.Nearest(path, Files.Values.Select(f => f.Path));

    /// <summary>All paths below a folder, in order.</summary>
    public static IEnumerable<string> PathsIn(string folder) =>
        Files
            .Values.Concat(_bundles.SelectMany(b => b.Files.Values))
            .Select(f => f.Path)
            .Where(p => p.StartsWith(folder + "/", StringComparison.Ordinal))
            .Distinct()
            .Order(StringComparer.Ordinal);

    // ---- changes while the game runs

    /// <summary>
    /// Raised when a file changes on disk. Loaded templates and settings update themselves; other content is stale.
    /// </summary>
    public static event Action<string> Changed = delegate { };
    private static readonly List<FileSystemWatcher> Watchers = [];

    internal static void Watch()
    {
        foreach (FileSystemWatcher watcher in Watchers)
            watcher.Dispose();
        Watchers.Clear();
        foreach (string folder in Folders)
        {
            var watcher = new FileSystemWatcher(folder) { IncludeSubdirectories = true, EnableRaisingEvents = true };
            watcher.Changed += Note;
            watcher.Created += Note;
            watcher.Renamed += Note;
            Watchers.Add(watcher);
        }
        static async void Note(object sender, FileSystemEventArgs change)
        {
            await Task.Delay(100).ConfigureAwait(false); // editors write in several goes
            if (change.Name is { } name && File.Exists(change.FullPath))
                Tasks.Post(() => ReadAgain(name.Replace('\\', '/')));
        }
    }

    internal static void ReadAgain(string name)
    {
        if (!Files.TryGetValue(name, out ContentFile? file))
        {
            lock (Changing)
                _files = Index(_files);
            if (!Files.TryGetValue(name, out file))
                return;
        }
        // a template may be part of any other
        if (file.Extension == ".xml")
            foreach (ContentFile any in All(".xml"))
            foreach (Lazy<object?> made in any.Made.Values)
                if (made.IsValueCreated)
                    (made.Value as Template)?.ReadAgain();
        foreach ((Kind kind, Lazy<object?> made) in file.Made)
        {
            if (kind.Type == typeof(Template) || !made.IsValueCreated)
                continue;
            if (made.Value is Asset old)
            {
                if (kind.Read(file) is Asset fresh && fresh.GetType() == old.GetType())
                    old.Become(fresh);
            }
            else
                file.Made.TryRemove(kind, out _);
        }
        Changed(file.Path);
    }

    // ---- bundles

    /// <summary>A named set of content files: a list of paths in content/bundles/, or a downloaded archive.</summary>
    public sealed class Bundle
    {
        internal Bundle(string name, Dictionary<string, ContentFile> files)
        {
            Name = name;
            Files = files;
        }

        public string Name { get; }
        internal readonly Dictionary<string, ContentFile> Files;
        public IEnumerable<ContentFile> Assets => Files.Values;
    }

    /// <summary>The loaded bundles, newest first. A newer bundle's files hide those of older ones.</summary>
    public static IReadOnlyList<Bundle> Bundles => _bundles;

    /// <summary>Loads a shipped bundle from its list in content/bundles/. Null if there is no such list.</summary>
    public static Bundle? LoadBundle(string name)
    {
        if (Find("bundles/" + name, ".txt") is not { } list)
            return null;
        var files = new Dictionary<string, ContentFile>();
        string[] lines =
        [
            .. list.ReadText()
                .Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
                .Where(l => l[0] != '#'),
        ];
        foreach (string line in lines)
        {
            int before = files.Count;
            foreach ((string key, ContentFile file) in Files)
                if (line.EndsWith("/*") ? key.StartsWith(line[..^1], StringComparison.Ordinal) : file.Path == line)
                    files[key] = file;
            if (files.Count == before)
                Log.Error($"{list.Place}: there is nothing at \"{line}\"{Nearest(line)}");
        }
        return AddBundle(new(name, files));
    }

    /// <summary>
    /// Loads a bundle from a downloaded zip archive. Throws an InvalidDataException if the archive is invalid.
    /// </summary>
    public static Bundle LoadBundle(string name, byte[] archive)
    {
        const long largest = 64 << 20;
        var files = new Dictionary<string, ContentFile>();
        using var zip = new ZipArchive(new MemoryStream(archive));
        foreach (ZipArchiveEntry entry in zip.Entries.Where(e => e.Name != ""))
        {
            if (entry.Length > largest)
                throw new InvalidDataException($"\"{entry.FullName}\" is too large");
            byte[] bytes = new byte[entry.Length];
            using (Stream stream = entry.Open())
                stream.ReadExactly(bytes);
            Add(files, entry.FullName.Replace('\\', '/'), () => new MemoryStream(bytes, writable: false));
        }
        return AddBundle(new(name, files));
    }

    private static Bundle AddBundle(Bundle bundle)
    {
        lock (Changing)
            _bundles = [bundle, .. _bundles.Where(b => b.Name != bundle.Name)];
        return bundle;
    }

    public static void UnloadBundle(string name)
    {
        lock (Changing)
            _bundles = [.. _bundles.Where(b => b.Name != name)];
    }

    /// <summary>Whether a loaded bundle has a file of that name, ignoring folder and case.</summary>
    public static bool IsAssetInBundle(string name)
    {
        foreach (Bundle bundle in _bundles)
        foreach (ContentFile file in bundle.Files.Values)
            if (file.Name.Equals(name, StringComparison.OrdinalIgnoreCase))
                return true;
        return false;
    }
}
