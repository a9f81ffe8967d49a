namespace Grimwall;

public enum ProgressContractState
{
    /// <summary>The player has passed the position.</summary>
    Closed = 0,
    WaitQuest = 1,
    WaitForTap = 2,
}

/// <summary>One position of the contract, as it stands for the player.</summary>
public readonly record struct ProgressContract(ProgressContractState state, short? rewardId, int number);
