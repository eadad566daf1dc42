namespace Plumefrolic;

/// <summary>Replaces the menus behind an open popup with a blurred picture of them.</summary>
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

    /// <summary>Shows the earlier picture again, after the menus were needed for a while.</summary>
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
        if (!MenuBlur!.IsBlurEnable()) return; // a minimised window has no picture, so the menus stay behind the popup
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
