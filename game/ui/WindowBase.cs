namespace Grimwall;

public abstract class WindowBase : Widget;
