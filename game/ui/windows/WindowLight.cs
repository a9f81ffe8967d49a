namespace Grimwall;

/// <summary>
/// Switches the scene's lights off and on again, so that only a window's own lights shine on its model.
/// </summary>
public sealed class WindowLight
{
    private readonly List<Light> _sceneLight = [];
    private Vector3 _sceneAmbientColor;

    public void DisableSceneLight(Color ambient, Node except)
    {
        _sceneLight.Clear();
        foreach (Light light in Node.FindAll<Light>())
        {
            if (!light.Enabled || light.Node == except || light.Node.IsBelow(except))
                continue;
            _sceneLight.Add(light);
            light.Enabled = false;
        }
        _sceneAmbientColor = Atmosphere.Current.SkyLight;
        Atmosphere.Current.SkyLight = new(ambient.R, ambient.G, ambient.B);
    }

    public void EnableSceneLight()
    {
        Atmosphere.Current.SkyLight = _sceneAmbientColor;
        foreach (Light light in _sceneLight)
            light.Enabled = true;
    }
}
