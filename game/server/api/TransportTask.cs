using System.Globalization;
using Dal.Core;

namespace Dal.Transport;

/// One request to the game server: its route, fields and headers.
public sealed class TransportTask(string address)
{
    /// Whether a blank reply counts as success.
    public bool IsEmptyPossible { get; set; }
    /// Travels as JSON in the field "data".
    public object? SomeRequest { get; set; }
    public OrderedDictionary<string, string>? PostParams { get; set; }
    public OrderedDictionary<string, string>? HeadParams { get; set; }
    public string Address { get; } = address;
    public Param? ParamsInfo { get; set; }
}
