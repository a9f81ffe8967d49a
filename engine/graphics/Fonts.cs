/*
 * Loads four weights of a typeface once, before the first of them is handed out. Read opens the
 * resource archive inside Inter.fonts, reads its index of names and places, and then copies out
 * one font for each weight into the dictionary behind the properties.
 */
using System.Reflection;
using SkiaSharp;

namespace Engine;

/// <summary>The weights of Inter, read from its package beside the program.</summary>
public static class Fonts
{
    private static readonly Dictionary<string, SKTypeface> Faces = Read("Regular", "Medium", "SemiBold", "Bold");

    public static SKTypeface Regular => Faces["Regular"];
    public static SKTypeface Medium => Faces["Medium"];
    public static SKTypeface SemiBold => Faces["SemiBold"];
    public static SKTypeface Bold => Faces["Bold"];

    private static Dictionary<string, SKTypeface> Read(params string[] weights)
    {
        using Stream file = Assembly
            .LoadFile(Path.Combine(AppContext.BaseDirectory, "Inter.fonts"))
            .GetManifestResourceStream("!AvaloniaResources")!;
        using var reader = new BinaryReader(file);
        int index = reader.ReadInt32();
        _ = reader.ReadInt32();
        var places = new List<(string Name, int Offset, int Length)>();
        for (int count = reader.ReadInt32(); count > 0; count--)
            places.Add((reader.ReadString(), reader.ReadInt32(), reader.ReadInt32()));
        var faces = new Dictionary<string, SKTypeface>();
        // Exactly one entry must end with the weight's file name, or Single throws.
        foreach (string weight in weights)
        {
            (_, int offset, int length) = places.Single(p =>
                p.Name.EndsWith($"Inter-{weight}.ttf", StringComparison.Ordinal)
            );
            // Offsets count from the end of the index, which follows its own length of 4 bytes.
            file.Position = 4 + index + offset;
            faces[weight] = SKTypeface.FromData(SKData.CreateCopy(reader.ReadBytes(length)));
        }
        return faces;
    }
}
