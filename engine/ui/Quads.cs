/*
 * Collects vertices in arrays that grow and are reused after Clear; a run stores only its end, and
 * starts where the run before it ends.
 */
namespace Engine;

/// <summary>A list of quads, grouped into runs that share a texture.</summary>
internal sealed class Quads
{
    public UiVertex[] Vertices = new UiVertex[16];
    public int Count;
    public (uint Texture, int End)[] Runs = new (uint, int)[1];
    public int RunCount;

    public void Clear() => Count = RunCount = 0;

    /// <summary>
    /// Reserves vertices for the caller to fill, which may still hold old values. Fill the span
    /// before the next Add, which may replace the array. Adding 4 vertices twice with one texture
    /// gives one run ending at 8.
    /// </summary>
    public Span<UiVertex> Add(uint texture, int count)
    {
        if (Count + count > Vertices.Length)
            Array.Resize(ref Vertices, Math.Max(Vertices.Length * 2, Count + count));
        Count += count;
        if (RunCount > 0 && Runs[RunCount - 1].Texture == texture)
            Runs[RunCount - 1].End = Count;
        else
        {
            if (RunCount == Runs.Length)
                Array.Resize(ref Runs, RunCount * 2);
            Runs[RunCount++] = (texture, Count);
        }
        return Vertices.AsSpan(Count - count, count);
    }

    public void Add(Quads other)
    {
        int start = 0;
        for (int i = 0; i < other.RunCount; start = other.Runs[i++].End)
            other
                .Vertices.AsSpan(start, other.Runs[i].End - start)
                .CopyTo(Add(other.Runs[i].Texture, other.Runs[i].End - start));
    }
}
