namespace Grimwall;

/// The rules of a match.
public abstract class BaseBattleController : Component { public virtual void OpenPauseMenu() { } }
