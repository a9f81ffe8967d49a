namespace Engine;

/// <summary>A picture's place in a texture, in pixels and in fractions of the texture.</summary>
internal readonly record struct AtlasRegion(
    uint Texture,
    float U,
    float V,
    float U2,
    float V2,
    int Left,
    int Top,
    int Width,
    int Height
);
