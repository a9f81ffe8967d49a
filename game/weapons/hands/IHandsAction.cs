namespace Hands;

/// <summary>A movement of the hands that runs over several frames.</summary>
public interface IHandsAction
{
    bool IsActive { get; }

    /// <summary>Once a frame.</summary>
    void UpdateValues();
}
