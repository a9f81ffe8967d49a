namespace Engine;

/// <summary>
/// Marks a non-public field that templates or settings fill. The content check refuses a file that sets an unmarked
/// one.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class FromTemplateAttribute : Attribute;
