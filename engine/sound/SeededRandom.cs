namespace Engine;

/// <summary>A random generator that gives the same sequence for the same seed on every machine.</summary>
internal struct SeededRandom(int seed)
{
    private uint _state = (uint)seed * 2654435769 + 1;

    /// <summary>Returns a number from 0 to 1.</summary>
    public float Next()
    {
        _state ^= _state << 13;
        _state ^= _state >> 17;
        _state ^= _state << 5;
        return (_state >> 8) / 16777216f;
    }

    /// <summary>Returns a number from -1 to 1.</summary>
    public float Side() => 2 * Next() - 1;
}
