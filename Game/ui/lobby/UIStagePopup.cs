namespace Plumefrolic;

/// <summary>
/// A popup before the lobby's stage. Menus and other popups give way while it is open, and then find everybody as they left them.
/// </summary>
public abstract class UIStagePopup : UIPopupBase
{
    Action? restoreStage;

    /// <summary>What has led here. It would stand before the golfers on the stage.</summary>
    UIPopupBase[] covered = [];

    /// <summary>What lies behind those; null if the menus weren't blurred.</summary>
    Texture? behind;

    bool isCovered;

    public bool HasStage => restoreStage is not null;

    /// <summary>Whether its own words go while another window lies over them. They stand where that one leaves room.</summary>
    protected virtual bool GivesWay => true;

    /// <param name="restore">Brings back everybody on the stage.</param>
    protected void TakeStage(Action restore)
    {
        restoreStage = restore;
        behind = UIManager.Instance?.MenuBlur is { } blur && blur.IsBlurEnable() ? blur.BlurTexture : null;
        ShowStage();
        covered = [.. Windows.GetPopupInfo(WindowType).PopupList.Where(popup => popup != this && popup.Alpha > 0f)];
        foreach (UIPopupBase popup in covered) popup.Alpha = 0f;
    }

    /// <summary>Some menus hide it behind a world of their own.</summary>
    static void ShowStage()
    {
        Windows.MenuRootAlpha = 0f;
        LobbyStage.Current?.SetVisible(true);
    }

    /// <summary>
    /// What has led here may have blurred the menus, and leaves when it closes. The golfers on the stage must be seen again then.
    /// </summary>
    protected override void OnFrame()
    {
        if (restoreStage is null) return;
        bool isUppermost = Windows.MostSignificantPopup == this;
        if (GivesWay) MakeRoom(!isUppermost);
        if (!isUppermost || UIManager.Instance?.MenuBlur?.IsBlurEnable() != true) return;
        Windows.OnExitMenuBlur();
        ShowStage();
    }

    void MakeRoom(bool isNeeded)
    {
        if (isNeeded || isCovered) Alpha = isNeeded ? 0f : 1f;
        isCovered = isNeeded;
    }

    public override void OnClose(bool isForceClose, bool isAnimationSkip)
    {
        if (restoreStage is not { } restore)
        {
            base.OnClose(isForceClose, isAnimationSkip);
            return;
        }
        restoreStage = null;
        Windows.MenuRootAlpha = 1f;
        foreach (UIPopupBase popup in covered)
            if (popup != null) popup.Alpha = 1f;
        restore();
        Windows.CurrentMenuBase?.OnExitMenuBlur(); // hides the stage again, if it did before
        Changes.Mark(); // a golfer who should have come onto the stage meanwhile comes now
        base.OnClose(isForceClose, isAnimationSkip);
        if (covered.Length > 0 && behind is not null && Windows.IsMenuBlurStartPossibleState) Windows.ResumeMenuBlur(behind);
    }
}
