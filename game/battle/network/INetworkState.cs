namespace Grimwall;

/// <summary>
/// A component with replicated state: the owner writes it several times a second, the others read it.
/// </summary>
public interface INetworkState
{
    void WriteState(MessageWriter state);
    void ReadState(MessageReader state, double time);
}
