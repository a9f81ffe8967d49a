/*
 * Stores records by id and serves lookups by id or name. Both Init overloads go through Fill,
 * which adds to what is already there, while setting AllItems replaces the content. Subclasses
 * search through Items, a live view without copying.
 */
using System.Diagnostics.CodeAnalysis;

namespace Grimwall.Scripts.DataTransfer.NadirDataModel.Base;

/// <summary>
/// A table of the game's static data by id, in the server's order. Records are shared: don't modify them.
/// </summary>
public class BaseCatalog<TItem>
    where TItem : CatalogBase
{
    private readonly Dictionary<short, TItem> _allItems = [];

    protected Dictionary<short, TItem>.ValueCollection Items => _allItems.Values;

    public void Init(Dictionary<short, TItem>? response) => Fill(response);

    /// <summary>
    /// The projection is lazy and runs inside Fill's try, so a failure on a null element is logged
    /// there too.
    /// </summary>
    public virtual void Init(TItem[]? response) => Fill(response?.Select(item => KeyValuePair.Create(item.Id, item)));

    private void Fill(IEnumerable<KeyValuePair<short, TItem>>? response)
    {
        string name = typeof(TItem).FullName!;
        Log.Info($"<color=teal>catalogs <b>{name}</b></color>");
        if (response is null)
        {
            Log.Error($"<color=red>Null response:{name}</color>");
            return;
        }
        try
        {
            // Add throws on a repeated id. The records before it stay, those after it are not
            // loaded, and the error is logged.
            foreach (var (id, item) in response)
                _allItems.Add(id, item);
        }
        catch (Exception failure)
        {
            Log.Error($"<color=red>Catalog:<b>{name}</b> error:{failure.Message}</color>");
        }
    }

    /// <summary>All records, copied into a new list on each read.</summary>
    public List<TItem> AllItems
    {
        get => [.. Items];
        set
        {
            // Unlike Fill, this lets a repeated id throw to the caller, after the old content is
            // gone.
            _allItems.Clear();
            foreach (TItem item in value)
                if (item is CatalogModel)
                    _allItems.Add(item.Id, item);
        }
    }

    public TItem? GetItem(short? id) => id is { } known ? _allItems.GetValueOrDefault(known) : null;

    /// <summary>
    /// Scans the records in order and returns the first match; names need not be unique.
    /// </summary>
    public TItem? GetItemByName(string name) => Items.FirstOrDefault(item => item.Name == name);

    public bool TryGetItem(short? id, [NotNullWhen(true)] out TItem? item) => (item = GetItem(id)) is not null;
}
