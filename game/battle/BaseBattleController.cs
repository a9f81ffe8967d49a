namespace Grimwall;

/// The rules of a match.
public abstract class BaseBattleController : Component;
