namespace Engine;

/// <summary>
/// A loft's cross-section: height, width (x), depth (z), centre, and how far its corners are cut (0 to 0.5).
/// </summary>
public readonly record struct Section(float Y, float Width, float Depth, float X = 0, float Z = 0, float Cut = 0.3f);
