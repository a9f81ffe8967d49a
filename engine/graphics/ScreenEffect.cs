namespace Engine;

/// <summary>
/// A full-screen overlay on the world: its material's "_MainTex", masked by "_MaskTex", at opacity "_FXAlpha".
/// </summary>
public sealed class ScreenEffect : Renderer { }
