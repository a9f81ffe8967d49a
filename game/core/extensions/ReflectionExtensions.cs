/*
 * Reads an object's instance fields by reflection, found by name or by an attribute on the field's
 * type. Both lookups end in Read, which turns a missing field, a null or a value of another type
 * into default instead of throwing.
 */
using System.Reflection;

namespace Utils.Core;

public static class ReflectionExtensions
{
    private const BindingFlags ALL = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>
    /// Finds non-public fields too, but not private ones declared in a base class, which GetField
    /// leaves out.
    /// </summary>
    public static TField? GetFieldValue<TField>(this object owner, string name) =>
        Read<TField>(owner.GetType().GetField(name, ALL), owner);

    /// <summary>Reads the first public field whose type carries the attribute.</summary>
    public static TField? GetFieldValue<TField>(this object owner, Type attribute) =>
        Read<TField>(Array.Find(owner.GetType().GetFields(), field => field.FieldType.IsDefined(attribute)), owner);

    private static TField? Read<TField>(FieldInfo? field, object owner) =>
        field?.GetValue(owner) is TField value ? value : default;
}
