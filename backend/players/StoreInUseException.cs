namespace Backend;

/// <summary>Other services have the store open. Two of them would write over each other's changes.</summary>
public sealed class StoreInUseException(string folder)
    : IOException($"Other services are running on the profiles in {folder}.");
