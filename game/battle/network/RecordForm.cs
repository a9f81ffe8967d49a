namespace Grimwall;

/// <summary>
/// A record's layout in an object-graph stream ([MS-NRBF]): type name, library and members in order. A member is a
/// primitive, a nullable one (short?), a record, or an array of primitives or records.
/// </summary>
public sealed record RecordForm(string Name, string? Library, params (string Name, object Type)[] Members);
