namespace Rooms;

/// <summary>Which clients run a remote call.</summary>
public enum To : byte
{
    All,
    Others,
    Owner,
}
