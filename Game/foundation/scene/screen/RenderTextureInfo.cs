namespace Plumefrolic;

/// <param name="screenBaseShiftValue">How often the screen's size is halved; null for a texture with a size of its own.</param>
sealed record RenderTextureInfo(RenderTexture renderTexture, int? screenBaseShiftValue);
