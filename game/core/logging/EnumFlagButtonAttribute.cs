namespace DefaultNamespace.Zent;

/// <summary>Marks a field that holds several flags.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EnumFlagButtonAttribute : Attribute;
