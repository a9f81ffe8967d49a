/*
 * Puts windows under one content node, keeps their top edge clear of the header and passes back
 * clicks to the active window.
 */
namespace Grimwall;

/// <summary>The parent of all windows of a scene.</summary>
public class WindowsContainer : Component
{
    [FromTemplate]
    private Rect _content;

    [FromTemplate]
    private float _headerHeight = 100;

    public void AddWindow(WindowBase window)
    {
        if (window.Node.Parent != _content.Node)
            window.Node.SetParent(_content.Node, keepWorld: false);
        SetRect(window);
    }

    private void SetRect(WindowBase window)
    {
        // With a height of 100, these two header types give a top offset of -100; the others give
        // 0.
        bool underHeader = window.Settings.HeaderType is HeaderType.FULL or HeaderType.BACK_AND_CURRENCY;
        window.OffsetMax = new(0, underHeader ? -_headerHeight : 0);
    }

    public void OnBackClick() => WindowsController.ActiveWindow?.BackBehaviour();
}
