using System.Collections.Concurrent;
using System.IO.Compression;
using System.Reflection;

namespace Engine;

/// A content file, on disk or in a bundle. Its path is relative to content/ and has no extension.
public sealed class ContentFile(string path, string extension, Func<Stream> open)
{
    public string Path => path;
    public string Extension => extension;
    public string Name => System.IO.Path.GetFileName(path);
    /// The path with its extension, for error messages.
    public string Place => path + extension;
    public Stream Open() => open();
    public string ReadText() { using var reader = new StreamReader(Open()); return reader.ReadToEnd(); }

    /// The objects loaded from this file, one for each kind.
    internal readonly ConcurrentDictionary<Content.Kind, Lazy<object?>> Made = [];
}
