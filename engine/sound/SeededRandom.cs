namespace Engine;

/// A random generator that gives the same sequence for the same seed on every machine.
internal struct SeededRandom(int seed)
{
    private uint _state = (uint)seed * 2654435769 + 1;
    /// Returns a number from 0 to 1.
    public float Next()
    {
        _state ^= _state << 13;
        _state ^= _state >> 17;
        _state ^= _state << 5;
        return (_state >> 8) / 16777216f;
    }
    /// Returns a number from -1 to 1.
    public float Side() => 2 * Next() - 1;
}
