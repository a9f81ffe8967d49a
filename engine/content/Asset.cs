using System.Reflection;

namespace Engine;

/// <summary>Typed data loaded from a content file. One instance is shared by all who load it.</summary>
public abstract class Asset
{
    public string Name { get; internal set; } = "";

    /// <summary>
    /// Copies the asset with its lists and plain objects; other assets that it refers to stay shared.
    /// </summary>
    public virtual Asset Clone() => (Asset)new DeepCopier().Record(this);

    /// <summary>Called after the asset's file has been read, on the loading thread.</summary>
    internal virtual void OnRead() { }

    internal void Become(Asset other)
    {
        for (Type? type = GetType(); type is not null; type = type.BaseType)
            foreach (
                FieldInfo field in type.GetFields(
                    BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly
                )
            )
                field.SetValue(this, field.GetValue(other));
    }
}
