namespace Plumefrolic;

/// <summary>
/// Named textures that cameras draw into, shared by all screens that show them. A texture stays the same object when its size changes.
/// </summary>
public sealed class RenderTextureManager : Singleton<RenderTextureManager>
{
    readonly Dictionary<string, RenderTextureInfo> renderTextureInfoContainer = [];

    static RenderTextureManager() => Screen.Resized += static () => Instance.ResizeRenderTextureForScreenType();

    /// <summary>The whole screen, for screenshots and effects.</summary>
    public RenderTexture FullScreenRenderTexture => CreateForScreenBase(CConst.RT_FULL, sizeShiftValue: 0);

    public bool ContainsRenderTexture(string name) => renderTextureInfoContainer.ContainsKey(name);

    public RenderTexture? GetRenderTexture(string name) => renderTextureInfoContainer.GetValueOrDefault(name)?.renderTexture;

    /// <summary>The texture of this name, created if necessary. It follows the screen size.</summary>
    public RenderTexture CreateForScreenBase(string name, int sizeShiftValue)
    {
        (int width, int height) = GetScreenSize(sizeShiftValue);
        return Create(name, width, height, sizeShiftValue);
    }

    /// <summary>The texture of this name, created if necessary.</summary>
    public RenderTexture CreateForFixedBase(string name, int width, int height) => Create(name, width, height, null);

    RenderTexture Create(string name, int width, int height, int? shift)
    {
        if (GetRenderTexture(name) is { } existing) return existing;
        var texture = new RenderTexture(name, width, height);
        renderTextureInfoContainer.Add(name, new RenderTextureInfo(texture, shift));
        return texture;
    }

    static (int Width, int Height) GetScreenSize(int shift)
    {
        float fraction = RenderScale.OfScreen.ChosenScale ?? 1f;
        return (Math.Max(1, (int)(Screen.Width * fraction) >> shift), Math.Max(1, (int)(Screen.Height * fraction) >> shift));
    }

    /// <summary>Frees a texture's memory until something is drawn into it again.</summary>
    public void ReleaseRenderTexture(string name) => GetRenderTexture(name)?.Release();

    public void ResizeRenderTextureForScreenType()
    {
        foreach (RenderTextureInfo info in renderTextureInfoContainer.Values)
        {
            if (info.screenBaseShiftValue is not { } shift) continue;
            (int width, int height) = GetScreenSize(shift);
            info.renderTexture.Resize(width, height);
        }
    }
}
