namespace Engine;

/// <summary>An asset that is loaded as a sprite: it draws itself when that is first asked for.</summary>
public abstract class Drawing : Asset
{
    internal static Sprite? Read(ContentFile file) => Content.Load<Drawing>(file.Path)?.Draw(file.Path);

    protected abstract Sprite Draw(string name);
}
