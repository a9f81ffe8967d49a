namespace Engine;

/// <summary>Base class of transparent renderers, which are drawn after all solids, from far to near.</summary>
public abstract class EffectRenderer : Renderer
{
    internal abstract void Draw(EffectBatch batch);
}
