namespace Grimwall;

/// <summary>What the arsenal's lists do alike with their rows, which are made once an item and then kept.</summary>
internal static class ElementList
{
    /// <summary>Shows a row for each item, in their order, and hides the others. Returns the shown rows.</summary>
    public static List<TElement> ShowRows<TElement>(
        this List<TElement> loaded,
        IEnumerable<CatalogBase> items,
        TElement template,
        Scroll scroll
    )
        where TElement : Component
    {
        scroll.StopMoving();
        scroll.VerticalPosition = 1;
        foreach (TElement row in loaded)
            row.Node.Active = false;
        List<TElement> shown = [];
        foreach (CatalogBase item in items)
        {
            TElement? row = loaded.Find(row => row.Node.Name == item.Name);
            if (row is null)
            {
                row = template.Node.Copy(scroll.Content.Node).Get<TElement>()!;
                row.Node.Name = item.Name;
                loaded.Add(row);
            }
            row.Node.MoveToEnd();
            row.Node.Active = true;
            shown.Add(row);
        }
        return shown;
    }

    /// <summary>Lets the arrow keys go on from this row.</summary>
    public static void TakeKeys(this Component row)
    {
        if (row.Get<Button>() is { IsFocused: false } button)
            UiSystem.Focus(button, shown: false);
    }
}
