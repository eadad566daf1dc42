namespace Plumefrolic;

/// <param name="screenBaseShiftValue">How often the screen size is halved; null for a texture with a fixed size.</param>
sealed record RenderTextureInfo(RenderTexture renderTexture, int? screenBaseShiftValue);
