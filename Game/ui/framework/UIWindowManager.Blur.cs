namespace Plumefrolic;

/// <summary>While a popup is open, the menus behind it give way to a blurred picture of themselves.</summary>
public sealed partial class UIWindowManager
{
    bool isOnMenuBlur;
    bool isOnMenuBlurRenderComplete;

    static UIMenuBlur? MenuBlur => UIManager.Instance?.MenuBlur;

    public bool IsMenuBlurStartPossibleState => !isOnMenuBlur && ExistPopup && MenuBlur is not null;

    public bool IsMenuBlurExitPossibleState => isOnMenuBlur && !ExistPopup;

    public void OnStartMenuBlur()
    {
        (isOnMenuBlur, isOnMenuBlurRenderComplete) = (true, false);
        MenuBlur!.RenderCallback = OnBlurImageRender;
        MenuBlur.ShowBlur();
        CurrentMenuBase?.OnStartMenuBlur();
    }

    /// <summary>Menus that were needed for a while give way again to the picture that was taken of them before.</summary>
    public void ResumeMenuBlur(Texture picture)
    {
        isOnMenuBlur = true;
        MenuBlur!.Show(picture);
        OnBlurImageRender();
    }

    void OnBlurImageRender()
    {
        if (!isOnMenuBlur) return;
        isOnMenuBlurRenderComplete = true;
        if (!MenuBlur!.IsBlurEnable()) return; // of a minimised window there is no picture: the menus themselves stay behind the popup
        MenuRootAlpha = 0f;
        CurrentMenuBase?.OnBlurRenderComplete();
    }

    public void OnExitMenuBlur()
    {
        isOnMenuBlur = false;
        MenuRootAlpha = 1f;
        CurrentMenuBase?.OnExitMenuBlur();
        MenuBlur?.HideBlur();
    }
}
