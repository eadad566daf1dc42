namespace Plumefrolic;

/// <summary>The blurred picture of the screen that menus give way to while a popup is open.</summary>
public sealed class UIMenuBlur : Component
{
    const float BlurSize = 6f;

    public TextureImage blurBackground;

    /// <summary>Called when the picture is there.</summary>
    public Action? RenderCallback { get; set; }

    public Texture? BlurTexture { get; private set; }

    public void ShowBlur() => Take(BlurSize, show: true);

    public void HideBlur() => OnEnableBackground(false);

    public bool IsBlurEnable() => blurBackground.Object.Active;

    public void OnEnableBackground(bool enable) => blurBackground.Object.Active = enable;

    /// <summary>Takes a picture without showing it: whoever asks finds it in <see cref="BlurTexture"/>.</summary>
    public void RenderBlurOneShot(float size) => Take(size, show: false);

    void Take(float size, bool show) => ScreenPhoto.Request(size, picture =>
    {
        BlurTexture = picture;
        if (show)
        {
            blurBackground.Texture = picture;
            OnEnableBackground(picture is not null);
        }
        RenderCallback?.Invoke();
    });
}
