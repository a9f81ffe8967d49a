namespace Grimwall;

/// <summary>One row of a list that <see cref="PanelTemplates{TItem}"/> fills.</summary>
public abstract class Template<TItem> : Component
{
    public abstract void Setup(TItem item);

    /// <summary>Tells the row its index in the list, from 0.</summary>
    public virtual void SetIndex(int index) { }
}
