/// <summary>A temporary content folder for one test. The scene is empty before and after the test.</summary>
public sealed class OwnContent : IDisposable
{
    /// <summary>
    /// Field initializers run before the constructor body, so this keeps the folder that was set
    /// before the swap.
    /// </summary>
    private readonly string _before = Content.Folder;
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    public OwnContent()
    {
        Tasks.Enter();
        Clock.Scale = 1;
        Clear();
        Content.Folder = _folder;
    }

    public void Write(string path, string text)
    {
        string file = Path.Combine(_folder, path + ".xml");
        // The path may name subfolders, which are created here; ".xml" is appended, so callers
        // leave it out.
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    public void Dispose()
    {
        Content.Folder = _before;
        Directory.Delete(_folder, true);
        Clear();
    }

    private static void Clear()
    {
        // Iterates over a copy, because destroying a root may change the list.
        foreach (Node root in Node.Roots.ToArray())
            if (!root.Persistent)
                root.Destroy();
        Loop.Frame(0);
    }
}
