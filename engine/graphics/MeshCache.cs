/*
 * Returns meshes from disk when it can, and otherwise builds them with the caller's function. Get
 * turns the name into a file name, and the reading side accepts that file only if its 32-byte key
 * and closing checksum match. If not, the meshes are built and written out for a later call. The
 * writing and reading methods mirror each other field by field, so a change to one needs the same
 * change in the other.
 */
using System.Numerics;
using System.Reflection;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Engine;

/// <summary>
/// A disk cache of baked meshes in the data folder. An entry is valid until the code that built it changes.
/// </summary>
internal static class MeshCache
{
    private static string Folder => Path.Combine(App.DataFolder, "cache", "meshes");

    public static Mesh[] Get(string name, Module recipes, Func<Mesh[]> make)
    {
        if (App.IsHeadless)
            return make();
        // Hashing lets a name hold characters that a path can't; 24 hex digits keep 12 of the
        // hash's 32 bytes.
        string file = Path.Combine(Folder, Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(name)))[..24]);
        // Bytes 0 to 15 identify the module with the recipes and bytes 16 to 31 the module with
        // Mesh, so a new build of either turns old entries away.
        Span<byte> key = stackalloc byte[32];
        recipes.ModuleVersionId.TryWriteBytes(key);
        typeof(Mesh).Module.ModuleVersionId.TryWriteBytes(key[16..]);
        try
        {
            if (File.Exists(file) && Read(File.ReadAllBytes(file), key) is { } kept)
                return kept;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or ArgumentException)
        {
            Log.Warning($"The mesh \"{name}\" is made again: {failure.Message}");
        }
        Mesh[] meshes = make();
        // A broken mesh is handed out but not kept, so a later call builds it again.
        if (Array.Exists(meshes, m => m.IsBroken))
            return meshes;
        try
        {
            Directory.CreateDirectory(Folder);
            // Written under a name of this process's own and then moved, so that no other process
            // finds a half-written entry.
            string fresh = $"{file}.{Environment.ProcessId}";
            using (var writer = new BinaryWriter(File.Create(fresh)))
            {
                writer.Write(key);
                writer.Write(meshes.Length);
                foreach (Mesh mesh in meshes)
                    Write(writer, mesh);
                // Hashing reads from the start to the end, which leaves the position just where
                // the checksum belongs.
                writer.BaseStream.Position = 0;
                writer.Write(SHA256.HashData(writer.BaseStream));
            }
            File.Move(fresh, file, overwrite: true);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The mesh \"{name}\" can't be kept: {failure.Message}");
        }
        return meshes;
    }

    private static void Write(BinaryWriter writer, Mesh mesh)
    {
        writer.Write(mesh.Name);
        WriteAll<Vertex>(writer, mesh.Vertices);
        WriteAll<int>(writer, mesh.Indices);
        // Names must not be empty or contain a line break, or the list read back would differ and
        // bone indices would shift.
        writer.Write(string.Join('\n', mesh.Bones));
        writer.Write(string.Join('\n', mesh.Shapes));
        WriteAll<Vector4>(writer, mesh.Moves ?? []);
        writer.Write(mesh.Coarse is not null);
        if (mesh.Coarse is { } coarse)
            Write(writer, coarse);
    }

    private static void WriteAll<T>(BinaryWriter writer, ReadOnlySpan<T> items)
        where T : struct
    {
        writer.Write(items.Length);
        writer.Write(MemoryMarshal.AsBytes(items));
    }

    /// <summary>Null if other code built the entry or the checksum at the file's end is wrong.</summary>
    private static Mesh[]? Read(byte[] bytes, ReadOnlySpan<byte> key)
    {
        int end = bytes.Length - SHA256.HashSizeInBytes;
        // This also turns away a file too short for key and checksum, where the end may even be
        // negative.
        if (end < key.Length || !bytes.AsSpan().StartsWith(key))
            return null;
        if (!bytes.AsSpan(end).SequenceEqual(SHA256.HashData(bytes.AsSpan(0, end))))
            return null;
        using var reader = new BinaryReader(new MemoryStream(bytes, 32, bytes.Length - 32));
        var meshes = new Mesh[reader.ReadInt32()];
        for (int i = 0; i < meshes.Length; i++)
            meshes[i] = Read(reader);
        return meshes;
    }

    private static Mesh Read(BinaryReader reader)
    {
        string name = reader.ReadString();
        Vertex[] vertices = ReadAll<Vertex>(reader);
        int[] indices = ReadAll<int>(reader);
        string[] bones = reader.ReadString().Split('\n', StringSplitOptions.RemoveEmptyEntries),
            shapes = reader.ReadString().Split('\n', StringSplitOptions.RemoveEmptyEntries);
        Vector4[] moves = ReadAll<Vector4>(reader);
        // Null and empty moves are stored alike, so the shapes decide between them. Initialisers
        // run in order, so the flag for Coarse is read last, as it was written.
        return new Mesh
        {
            Name = name,
            Vertices = vertices,
            Indices = indices,
            Bones = bones,
            Shapes = shapes,
            Moves = shapes.Length > 0 ? moves : null,
            Coarse = reader.ReadBoolean() ? Read(reader) : null,
        }.Measure();
    }

    private static T[] ReadAll<T>(BinaryReader reader)
        where T : struct
    {
        var items = new T[reader.ReadInt32()];
        // A stream that ends early throws EndOfStreamException, which is an IOException, so Get
        // builds the meshes anew.
        reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(items.AsSpan()));
        return items;
    }
}
