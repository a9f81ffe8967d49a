/*
 * Keeps one of the window's three panels visible, according to the selected tab. Init registers
 * OnCategoryChange as the tabs' action, which switches the panels and records the category. Show
 * selects the tab for _currentCategory, which ShowWithParameters sets from its parameters.
 */
namespace Grimwall;

public sealed record ParametersFriends(CategoryFriends Tab);

/// <summary>Three tabs for friends, invitations and the search for players. It fills no list.</summary>
public sealed class WindowFriends : WindowBaseWithParameters<ParametersFriends>
{
    [FromTemplate]
    private TabsControllerFriends _tabs;

    [FromTemplate]
    private Node _friendsTab;

    [FromTemplate]
    private Node _invitesTab;

    [FromTemplate]
    private Node _findTab;
    private CategoryFriends _currentCategory;

    /// <summary>Raised with true when the window shows and with false when it closes.</summary>
    public static event Action<bool> OnWindowEnable = delegate { };

    /// <summary>
    /// Shared by all instances and, unlike _currentCategory, not reset when the window closes.
    /// </summary>
    public static CategoryFriends LastSelectedTab { get; private set; }

    public override WindowType Type => WindowType.Friends;

    public override void Init(SingleWindowSettings settings)
    {
        base.Init(settings);
        _tabs.Action = OnCategoryChange;
    }

    public override void ShowWithParameters(ParametersFriends parameters)
    {
        // Stored before the base call, so that a Show run from there already selects this tab.
        _currentCategory = parameters.Tab;
        base.ShowWithParameters(parameters);
    }

    public override void Show()
    {
        base.Show();
        OnWindowEnable(true);
        _tabs.SelectCategory(_tabs.Tabs.Find(tab => tab.Category == _currentCategory));
    }

    public override void Close()
    {
        // Makes a later Show without parameters open on the friends tab, not on the one used last.
        _currentCategory = CategoryFriends.Friends;
        OnWindowEnable(false);
        base.Close();
    }

    private void OnCategoryChange(TabFriends tab)
    {
        _friendsTab.Active = tab.Category == CategoryFriends.Friends;
        _invitesTab.Active = tab.Category == CategoryFriends.Invites;
        _findTab.Active = tab.Category == CategoryFriends.Find;
        _currentCategory = tab.Category;
        LastSelectedTab = tab.Category;
    }
}
