namespace Grimwall;

/// <summary>
/// What the engine must know to show the gallery's scenes and pages, which are not shipped with the game.
/// </summary>
public static class GallerySetup
{
    /// <summary>Registers the game, then the gallery's own components and content.</summary>
    public static void Register()
    {
        GameSetup.Register();
        TypeRegistry.Add(typeof(GallerySetup).Assembly);
        Content.AddFolder("../gallery/content");
    }
}
