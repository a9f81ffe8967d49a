namespace Grimwall;

/// <summary>A change made without the server, to be sent later.</summary>
public interface ICacheChangeItem
{
    bool IsExist { get; }

    /// <summary>Whether sending has finished, successfully or not.</summary>
    bool IsLoadDone { get; }
    void Load();
}
