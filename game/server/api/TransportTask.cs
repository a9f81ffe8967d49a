namespace Dal.Transport;

/// <summary>One request to the game server: its route, fields and headers.</summary>
public sealed class TransportTask(string address)
{
    /// <summary>Whether a blank reply counts as success.</summary>
    public bool IsEmptyPossible { get; set; }

    /// <summary>Travels as JSON in the field "data".</summary>
    public object? SomeRequest { get; set; }
    public OrderedDictionary<string, string>? PostParams { get; set; }
    public OrderedDictionary<string, string>? HeadParams { get; set; }
    public string Address { get; } = address;
    public Param? ParamsInfo { get; set; }
}
