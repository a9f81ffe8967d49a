using System.Diagnostics.CodeAnalysis;
using System.Text.Json;

namespace Grimwall;

/// A change made without the server, to be sent later.
public interface ICacheChangeItem
{
    bool IsExist { get; }
    /// Whether sending has finished, successfully or not.
    bool IsLoadDone { get; }
    void Load();
}
