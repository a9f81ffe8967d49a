using Engine;

namespace Grimwall;

/// What the engine must know to show the gallery's scenes and pages, which are not shipped with the game.
public static class GallerySetup
{
    /// Registers the game, then the gallery's own components and content.
    public static void Register()
    {
        GameSetup.Register();
        TypeRegistry.Add(typeof(GallerySetup).Assembly);
        Content.AddFolder("../gallery/content");
    }
}
