namespace Engine;

/// <summary>Base class of transparent renderers, which are drawn after all solids, from far to near.</summary>
public abstract class EffectRenderer : Renderer
{
    private static int _made;

    /// <summary>Of two effects in one place, the later one of its template is drawn on top.</summary>
    internal readonly int Number = _made++;

    internal abstract void Draw(EffectBatch batch);
}
