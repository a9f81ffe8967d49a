namespace Engine;

/// <summary>Sets opacity, interactability and pointer blocking for an element and all its children.</summary>
public sealed class Group : Component
{
    public float Alpha
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            UiSystem.Changed = true;
        }
    } = 1;

    /// <summary>When false, the controls in the group can't be used and are greyed out.</summary>
    public bool Interactable
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            UiSystem.Changed = true;
        }
    } = true;

    /// <summary>When false, pointer and touches pass through the group to the elements behind it.</summary>
    public bool Blocks = true;

    internal override void OnAttach()
    {
        if (Node.Rect is { } rect)
            rect.Group = this;
        else
            Log.Error($"{Node}: a group needs an element");
    }
}
