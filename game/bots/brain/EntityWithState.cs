namespace Grimwall;

/// <summary>Holds an optional reference to an entity, such as a bot's target.</summary>
public sealed class EntityWithState<T>
    where T : class
{
    public T? Entity { get; set; }
    public bool Exists { get; set; }
    public event Action OnChange = delegate { };

    public void Set(T? entity)
    {
        bool changes = !ReferenceEquals(entity, Entity);
        Entity = entity;
        Exists = entity is not null;
        if (changes)
            OnChange();
    }

    public void Reset() => Set(null);
}
