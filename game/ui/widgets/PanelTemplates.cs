/*
 * Keeps a list of rows in step with a sequence of items. SetItems fills rows from the front,
 * AddRow appends one from the pool or a new copy of the template, and Park hides the surplus. A
 * row is in one collection at a time: _createdTemplates in display order, or _poolTemplates while
 * parked.
 */
namespace Grimwall;

/// <summary>
/// Shows one row for each record. Rows that aren't needed are kept, so filling a list again makes nothing new.
/// </summary>
public sealed class PanelTemplates<TItem>
{
    [FromTemplate]
    private Template<TItem> _template;

    [FromTemplate]
    private Rect _content;
    private readonly List<Template<TItem>> _createdTemplates = [];
    private readonly Queue<Template<TItem>> _poolTemplates = new();

    public Func<TItem, bool> IsCanCreate { get; set; } = _ => true;
    public IReadOnlyList<Template<TItem>> Rows => _createdTemplates;

    /// <summary>
    /// Takes effect at the next SetItems, as rows already shown aren't checked again.
    /// </summary>
    public PanelTemplates<TItem> SetCreateCondition(Func<TItem, bool> condition)
    {
        IsCanCreate = condition;
        return this;
    }

    public void SetItems(IEnumerable<TItem> items)
    {
        // Counts accepted items only, so it is also the index of the next row. If 3 of 5 items
        // pass, rows 0 to 2 are filled and Park(3) removes the others.
        int count = 0;
        foreach (TItem item in items)
        {
            if (!IsCanCreate(item))
                continue;
            if (count == _createdTemplates.Count)
                AddRow();
            _createdTemplates[count].Setup(item);
            _createdTemplates[count].SetIndex(count);
            count++;
        }
        Park(count);
    }

    public void Clear() => Park(0);

    private void AddRow()
    {
        if (!_poolTemplates.TryDequeue(out Template<TItem>? row))
        {
            _template.Node.Active = false; // the original is only copied
            row = _template.Node.Copy(_content.Node).Get<Template<TItem>>()!;
        }
        row.Node.MoveToEnd(); // parked rows come back in another order
        row.Node.Active = true;
        _createdTemplates.Add(row);
    }

    private void Park(int from)
    {
        // Rows leave from the end, so those that stay keep their indices.
        while (_createdTemplates.Count > from)
        {
            Template<TItem> last = _createdTemplates[^1];
            last.Node.Active = false;
            _createdTemplates.RemoveAt(_createdTemplates.Count - 1);
            _poolTemplates.Enqueue(last);
        }
    }
}
