using System.Collections.Concurrent;
using System.IO.Compression;
using System.Reflection;

namespace Engine;

/// Typed data loaded from a content file. One instance is shared by all who load it.
public abstract class Asset
{
    public string Name { get; internal set; } = "";
    /// Copies the asset with its lists and plain objects; other assets that it refers to stay shared.
    public virtual Asset Clone() => (Asset)new DeepCopier().Record(this);

    /// Called after the asset's file has been read, on the loading thread.
    internal virtual void OnRead() { }

    internal void Become(Asset other)
    {
        for (Type? type = GetType(); type is not null; type = type.BaseType)
            foreach (FieldInfo field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                field.SetValue(this, field.GetValue(other));
    }
}
