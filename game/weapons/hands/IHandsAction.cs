namespace Hands;

/// A movement of the hands that runs over several frames.
public interface IHandsAction
{
    bool IsActive { get; }
    /// Once a frame.
    void UpdateValues();
}
