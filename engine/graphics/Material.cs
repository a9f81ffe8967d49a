/*
 * Holds the values that a shader reads by name: vectors, textures and the part of each texture
 * that shows. Floats, ints and colours all pass through SetVector, which sends "_Color" and
 * "_TintColor" to the Color property and everything else to a dictionary. Textures fall back on a
 * table shared by all materials. Repaint and Properties fill a material from lines of text, and
 * Version lets a reader notice later changes.
 */
using System.Numerics;

namespace Engine;

/// <summary>A shader and its named values. Meshes carry their own vertex colours, which a material tints.</summary>
public sealed class Material : Asset
{
    /// <summary>
    /// Shared by all materials; GetTexture looks here last.
    /// </summary>
    private static readonly Dictionary<string, Texture?> GlobalTextures = [];
    private readonly Dictionary<string, Vector4> _values = [];
    private readonly Dictionary<string, Texture?> _textures = [];
    private readonly Dictionary<string, Vector4> _textureParts = [];

    /// <summary>"Paint" for opaque solids, "Glass" for transparent ones.</summary>
    public string Shader = "Paint";
    /// <summary>
    /// Goes up when a colour, value, texture or texture part is set, even to what it was. Setting
    /// "_Color" by name raises it by two, so compare it for equality and don't count changes with
    /// it.
    /// </summary>
    internal int Version { get; private set; }

    /// <summary>Multiplies the vertex colours. Also accessible as "_Color" and "_TintColor".</summary>
    public Color Color
    {
        get;
        set
        {
            field = value;
            Version++;
        }
    } = Color.White;

    /// <summary>Recolours paint slots: "1 #B9A67E #5E7A86" turns the first colour into the second in slot 1.</summary>
    private List<string> Repaint
    {
        set
        {
            foreach (string coat in value)
            {
                if (coat.Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [var slot, var from, var to])
                    throw new FormatException($"\"{coat}\" should be a slot and two colours");
                Color before = Color.Parse(from);
                Color after = Color.Parse(to);
                // White leaves a slot as it was, so slots that no line names keep their paint.
                // There are eight, 0 to 7, and another number throws.
                _coats ??= [.. Enumerable.Repeat(Color.White, 8)];
                // Stores a factor, not a colour: paint of 0.5 that should become 0.25 gets 0.5.
                // The floor of 0.02 avoids division by zero and limits the factor for dark paint,
                // so black can't be turned into a chosen colour.
                _coats[(int)TextValue.Float(slot)] = new(
                    after.R / MathF.Max(before.R, 0.02f),
                    after.G / MathF.Max(before.G, 0.02f),
                    after.B / MathF.Max(before.B, 0.02f)
                );
            }
        }
    }
    /// <summary>
    /// Null until Repaint sets a first coat.
    /// </summary>
    private Color[]? _coats;

    /// <summary>
    /// The tint applies on top of the slot's factor.
    /// </summary>
    internal Color Coat(int slot) => _coats is null ? Color : Color * _coats[slot];

    /// <summary>Sets named values from content: "_RimPower 1.6, _RimColor 1 0.67 0 1".</summary>
    private List<string> Properties
    {
        set
        {
            foreach (string one in value)
            {
                int at = one.IndexOf(' ');
                // The three zeros fill up short values, so "_RimPower 1.6" becomes (1.6, 0, 0, 0).
                // With four numbers given they go unread. At least one number is needed, or n[3]
                // is out of range.
                float[] n =
                [
                    .. one[(at + 1)..].Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(TextValue.Float),
                    0,
                    0,
                    0,
                ];
                SetVector(one[..Math.Max(at, 0)], new(n[0], n[1], n[2], n[3]));
            }
        }
    }

    /// <summary>
    /// Looks only at this material's own entries, so a global texture doesn't count, while a
    /// texture set to null does.
    /// </summary>
    public bool Has(string name) =>
        _values.ContainsKey(name) || _textures.ContainsKey(name) || name is "_Color" or "_TintColor";

    /// <summary>
    /// A name that was never set gives zeros; call Has to tell that from a stored zero.
    /// </summary>
    public Vector4 GetVector(string name) =>
        name is "_Color" or "_TintColor" ? new(Color.R, Color.G, Color.B, Color.A) : _values.GetValueOrDefault(name);

    public void SetVector(string name, Vector4 value)
    {
        if (name is "_Color" or "_TintColor")
            Color = new(value.X, value.Y, value.Z, value.W);
        else
            _values[name] = value;
        Version++;
    }

    public void SetColor(string name, Color value) => SetVector(name, new(value.R, value.G, value.B, value.A));

    public float GetFloat(string name) => GetVector(name).X;

    /// <summary>
    /// Replaces the whole vector, so the other three components become 0.
    /// </summary>
    public void SetFloat(string name, float value) => SetVector(name, new(value, 0, 0, 0));

    /// <summary>
    /// Stored as a float, which is exact for whole numbers up to 16,777,216.
    /// </summary>
    public void SetInt(string name, int value) => SetFloat(name, value);

    /// <summary>
    /// A null entry counts as none, so setting a texture to null brings the global one back.
    /// </summary>
    public Texture? GetTexture(string name) =>
        _textures.GetValueOrDefault(name) ?? GlobalTextures.GetValueOrDefault(name);

    public void SetTexture(string name, Texture? texture)
    {
        _textures[name] = texture;
        Version++;
    }

    /// <summary>
    /// Sets the size of the part of the texture that shows; <c>SetTextureOffset</c> sets where it begins.
    /// </summary>
    public void SetTextureScale(string name, Vector2 scale)
    {
        // Reads the old part first to keep its offset, so scale and offset can be set in either
        // order.
        Vector4 part = TexturePart(name);
        _textureParts[name] = new(scale, part.Z, part.W);
        Version++;
    }

    public void SetTextureOffset(string name, Vector2 offset)
    {
        Vector4 part = TexturePart(name);
        _textureParts[name] = new(part.X, part.Y, offset.X, offset.Y);
        Version++;
    }

    /// <summary>
    /// X and Y are the size and Z and W the offset; without an entry the whole texture shows.
    /// </summary>
    internal Vector4 TexturePart(string name) =>
        _textureParts.TryGetValue(name, out Vector4 part) ? part : new(1, 1, 0, 0);

    /// <summary>Sets the texture that materials use when they have none of that name.</summary>
    public static void SetGlobalTexture(string name, Texture? texture) => GlobalTextures[name] = texture;

    internal IEnumerable<KeyValuePair<string, Vector4>> Values => _values;

    public Material Copy()
    {
        var copy = new Material
        {
            Name = Name,
            Shader = Shader,
            Color = Color,
            _coats = _coats,
        };
        // Entries are copied one by one, so setting a value, texture or part on one material later
        // leaves the other alone. The textures themselves are shared.
        foreach ((string name, Vector4 value) in _values)
            copy._values[name] = value;
        foreach ((string name, Texture? texture) in _textures)
            copy._textures[name] = texture;
        foreach ((string name, Vector4 part) in _textureParts)
            copy._textureParts[name] = part;
        return copy;
    }
}
