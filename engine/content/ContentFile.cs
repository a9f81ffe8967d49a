using System.Collections.Concurrent;

namespace Engine;

/// <summary>A content file, on disk or in a bundle. Its path is relative to content/ and has no extension.</summary>
public sealed class ContentFile(string path, string extension, Func<Stream> open)
{
    public string Path => path;
    public string Extension => extension;
    public string Name => System.IO.Path.GetFileName(path);

    /// <summary>The path with its extension, for error messages.</summary>
    public string Place => path + extension;

    public Stream Open() => open();

    public string ReadText()
    {
        using var reader = new StreamReader(Open());
        return reader.ReadToEnd();
    }

    /// <summary>The objects loaded from this file, one for each kind.</summary>
    internal readonly ConcurrentDictionary<Content.Kind, Lazy<object?>> Made = [];
}
