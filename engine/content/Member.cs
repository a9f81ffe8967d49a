/*
 * Puts fields and properties behind one way to read and write them by reflection; each constructor
 * fills just one of the two private fields, and the other members choose by whether _field is
 * null.
 */
using System.Reflection;

namespace Engine;

/// <summary>A field or a property that content can fill.</summary>
internal sealed class Member
{
    private readonly FieldInfo? _field;
    private readonly PropertyInfo? _property;
    public Type Type { get; }
    public MemberInfo Info => (MemberInfo?)_field ?? _property!;

    public Member(FieldInfo field)
    {
        _field = field;
        Type = field.FieldType;
    }

    public Member(PropertyInfo property)
    {
        _property = property;
        Type = property.PropertyType;
    }

    /// <summary>
    /// A property without a getter reads as null instead of throwing.
    /// </summary>
    public object? Get(object owner) =>
        _field is not null ? _field.GetValue(owner)
        : _property!.GetMethod is not null ? _property.GetValue(owner)
        : null;

    public void Set(object owner, object? value)
    {
        if (_field is not null)
            _field.SetValue(owner, value);
        else
            _property!.SetValue(owner, value);
    }
}
