namespace Grimwall;

// What a tool that edits templates should know of a field.

[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class ReadOnlyAttribute : Attribute;

[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class ReadOnlyFieldAttribute : Attribute;

[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class ReadOnlyOnlineFieldAttribute : Attribute;

/// <summary>Marks a flags field that an editor should show as a list.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class EnumFlagListAttribute(string? name = null) : Attribute
{
    public readonly string? name = name;
}
