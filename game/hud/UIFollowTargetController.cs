namespace Grimwall;

public enum FollowType { AllyNickname = 1, EnemyNickname = 2, Trap = 3, CapturePoint = 4, Token = 5, BotLogic = 6, InsanityBot = 7 }

/// A small sign that stands over something in the world.
public class UIFollowTarget : Component { public Node? Target; }

/// All signs over things in the world.
public sealed class UIFollowTargetController : Component
{
    public static UIFollowTarget? GetUIFollowObject(FollowType type) => null;
    public static void RemoveCreatedUIFollowObject(UIFollowTarget? indicator) { }
}
