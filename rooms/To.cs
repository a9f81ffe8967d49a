namespace Rooms;

/// <summary>Which clients run a remote call.</summary>
public enum To : byte
{
    All,
    Others,
    Owner,

    /// <summary>All, this one too only by way of the server: every client gets such calls in the same order.</summary>
    AllInOrder,
}
