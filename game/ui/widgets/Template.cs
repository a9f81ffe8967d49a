namespace Grimwall;

/// One row of a list that <see cref="PanelTemplates{TItem}"/> fills.
public abstract class Template<TItem> : Component
{
    public abstract void Setup(TItem item);
    /// Tells the row its index in the list, from 0.
    public virtual void SetIndex(int index) { }
}
