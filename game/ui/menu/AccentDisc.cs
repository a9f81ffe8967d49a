/*
 * Fades the disc from its present tint to a new accent over 0.4 seconds; an accent equal to that
 * tint starts no fade.
 */
namespace Grimwall;

/// <summary>The glowing disc behind the menu's character, tinted in that character's accent colour.</summary>
public sealed class AccentDisc : Component
{
    private const float FADE = 0.4f;

    [FromTemplate]
    private MeshRenderer _disc;

    [FromTemplate]
    private List<MeshRenderer> _ring = [];

    public void Show(Color accent)
    {
        Color from = _disc.Tint;
        if (from == accent)
            return;
        Tween.Run(
            this,
            "color",
            FADE,
            part =>
            {
                _disc.Tint = Color.Mix(from, accent, part);
                // The ring follows the disc's tint of this same step, so both change together.
                foreach (MeshRenderer line in _ring)
                    line.Tint = Color.Mix(_disc.Tint, "#FFF3B0", 0.4f);
            }
        );
    }
}
