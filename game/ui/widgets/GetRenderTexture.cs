/*
 * Holds one image reference from the template and runs no code.
 */
namespace Grimwall;

[Dormant("A marker without behaviour, which nothing looks for.")]
public sealed class GetRenderTexture : Component
{
    [FromTemplate]
    private Image _image;
}
