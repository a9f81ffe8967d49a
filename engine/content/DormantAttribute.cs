namespace Engine;

/// <summary>
/// Marks a component class that no shipped template holds and no code adds, and says why. The content check asks for the mark,
/// and for its removal once the class is in use.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class DormantAttribute(string reason) : Attribute
{
    public string Reason => reason;
}
