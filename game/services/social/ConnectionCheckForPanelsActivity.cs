namespace Grimwall;

/// <summary>Shows those of its children that belong to being signed in, or else the one that invites to it.</summary>
public sealed class ConnectionCheckForPanelsActivity : Component
{
    private List<Node> goActive = [];
    private Node? goDeactive;

    protected override void OnStart()
    {
        goActive = [.. Node.Children.Where(child => child.Name is "LeadersTop" or "AchievementsTop")];
        goDeactive = Node.Child("GoogleNotConnect");
        UpdatePanelsActivity();
    }

    public void UpdatePanelsActivity()
    {
        goDeactive?.Active = !SocialService.Connected;
        goActive.ForEach(panel => panel.Active = SocialService.Connected);
    }
}
