namespace Grimwall;

[Dormant("A marker without behaviour, which nothing looks for.")]
public sealed class GetRenderTexture : Component
{
    private Image _image;
}
