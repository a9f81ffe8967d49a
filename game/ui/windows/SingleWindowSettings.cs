namespace Grimwall;

/// <summary>How windows of one type are made and behave.</summary>
public sealed class SingleWindowSettings
{
    public WindowType WindowType;
    public Template Prefab;

    /// <summary>Whether one instance is reused for every showing.</summary>
    public bool OnlySingle;

    /// <summary>Whether it opens over the previous window, without a fade.</summary>
    public bool Popup;
    public HeaderType HeaderType;

    /// <summary>Windows of the same group replace each other; -1 for no group.</summary>
    public int LayerGroup = -1;

    /// <summary>Whether it stays open when all other windows are closed.</summary>
    public bool IsBase;
}
