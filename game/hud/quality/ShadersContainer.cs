/*
 * Offers a shader name through a persistent component, created on first access and again if the
 * earlier one has died.
 */
namespace Grimwall;

public sealed class ShadersContainer : Component
{
    private static ShadersContainer? _instance;
    public string CharacterShader = "Paint";

    public static ShadersContainer Instance =>
        _instance.Alive() ?? (_instance = new Node("ShadersContainer") { Persistent = true }.Add<ShadersContainer>());
}
