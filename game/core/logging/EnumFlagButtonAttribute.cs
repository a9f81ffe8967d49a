namespace DefaultNamespace.Zent;

/// Marks a field that holds several flags.
[AttributeUsage(AttributeTargets.Field)]
public sealed class EnumFlagButtonAttribute : Attribute;
