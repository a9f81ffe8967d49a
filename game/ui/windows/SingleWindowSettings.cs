namespace Grimwall;

/// How windows of one type are made and behave.
public sealed class SingleWindowSettings
{
    public WindowType WindowType;
    public Template Prefab;
    /// Whether one instance is reused for every showing.
    public bool OnlySingle;
    /// Whether it opens over the previous window, without a fade.
    public bool Popup;
    public HeaderType HeaderType;
    /// Windows of the same group replace each other; -1 for no group.
    public int LayerGroup = -1;
    /// Whether it stays open when all other windows are closed.
    public bool IsBase;
}
