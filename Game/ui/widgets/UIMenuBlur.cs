namespace Plumefrolic;

/// <summary>The blurred picture of the screen that replaces the menus while a popup is open.</summary>
public sealed class UIMenuBlur : Component
{
    const float BlurSize = 6f;

    public TextureImage blurBackground;

    /// <summary>The number of the latest request. Pictures of older requests aren't shown.</summary>
    int latestRequest;

    /// <summary>Called when the picture is there.</summary>
    public Action? RenderCallback { get; set; }

    public Texture? BlurTexture { get; private set; }

    public void ShowBlur()
    {
        int request = ++latestRequest;
        BlurredScreenshot.Request(BlurSize, picture =>
        {
            if (request != latestRequest) return;
            Show(picture);
            RenderCallback?.Invoke();
        });
    }

    public void Show(Texture? picture)
    {
        BlurTexture = blurBackground.Texture = picture;
        OnEnableBackground(picture is not null);
    }

    public void HideBlur()
    {
        latestRequest++;
        OnEnableBackground(false);
    }

    public bool IsBlurEnable() => blurBackground.Object.Active;

    public void OnEnableBackground(bool enable) => blurBackground.Object.Active = enable;

    /// <summary>Takes a picture without showing it, and stores it in <see cref="BlurTexture"/>.</summary>
    public void RenderBlurOneShot(float size) => BlurredScreenshot.Request(size, picture =>
    {
        BlurTexture = picture;
        RenderCallback?.Invoke();
    });
}
