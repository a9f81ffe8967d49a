/*
 * Takes an array of textures from its template; calling AddLightmaps changes nothing.
 */
namespace Grimwall;

[Dormant("No map uses a lightmap.")]
public sealed class AddLightmap : Component
{
    [FromTemplate]
    private Texture[] _lightmaps = [];

    public void AddLightmaps() { }
}
