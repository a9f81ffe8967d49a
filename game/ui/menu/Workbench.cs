namespace Grimwall;

/// <summary>The set behind the arsenal's items, whose ring and glow take the colour of their rarity.</summary>
public sealed class Workbench : Component
{
    private const float FADE = 0.3f;

    /// <summary>Common items are white, which would wash their pale enamel out.</summary>
    [FromTemplate]
    private Color _common;

    [FromTemplate]
    private Decal _glow;

    [FromTemplate]
    private List<MeshRenderer> _ring = [];

    public void ShowRarity(RarityType rarity)
    {
        Color from = _ring[0].Tint;
        Color to = rarity == RarityType.Common ? _common : ColorsContainer.GetItemByRarityColor((int)rarity);
        Tween.Run(this, "color", Node.ActiveInScene ? FADE : 0, part => Paint(Color.Mix(from, to, part)));
    }

    private void Paint(Color color)
    {
        _glow.Color = color.WithAlpha(_glow.Color.A);
        foreach (MeshRenderer line in _ring)
            line.Tint = color;
    }
}
