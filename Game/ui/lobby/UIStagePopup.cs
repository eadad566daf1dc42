namespace Plumefrolic;

/// <summary>
/// A popup that uses the lobby's stage. While it is open, menus and other popups are hidden, and then the stage is restored.
/// </summary>
public abstract class UIStagePopup : UIPopupBase
{
    Action? restoreStage;

    /// <summary>The popups from which this one was opened. They would cover the golfers on the stage.</summary>
    UIPopupBase[] coveredPopups = [];

    /// <summary>The blurred background of those popups; null if the menus weren't blurred.</summary>
    Texture? popupBlur;

    bool isCovered;

    public bool HasStage => restoreStage is not null;

    /// <summary>Whether the popup's own texts are hidden while another window covers them.</summary>
    protected virtual bool HidesWhenCovered => true;

    /// <param name="restore">Restores the stage.</param>
    protected void TakeStage(Action restore)
    {
        restoreStage = restore;
        popupBlur = UIManager.Instance?.MenuBlur is { } blur && blur.IsBlurEnable() ? blur.BlurTexture : null;
        ShowStage();
        coveredPopups = [.. Windows.GetPopupInfo(WindowType).PopupList.Where(popup => popup != this && popup.Alpha > 0f)];
        foreach (UIPopupBase popup in coveredPopups) popup.Alpha = 0f;
    }

    /// <summary>Makes the stage visible, which some menus hide behind their own scene.</summary>
    static void ShowStage()
    {
        Windows.MenuRootAlpha = 0f;
        LobbyStage.Current?.SetVisible(true);
    }

    /// <summary>A popup that is closed afterwards may have blurred the menus, so the stage must be shown again.</summary>
    protected override void OnFrame()
    {
        if (restoreStage is null) return;
        bool isUppermost = Windows.MostSignificantPopup == this;
        if (HidesWhenCovered) SetCovered(!isUppermost);
        if (!isUppermost || UIManager.Instance?.MenuBlur?.IsBlurEnable() != true) return;
        Windows.OnExitMenuBlur();
        ShowStage();
    }

    void SetCovered(bool value)
    {
        if (value || isCovered) Alpha = value ? 0f : 1f;
        isCovered = value;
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
        foreach (UIPopupBase popup in coveredPopups)
            if (popup != null) popup.Alpha = 1f;
        restore();
        Windows.CurrentMenuBase?.OnExitMenuBlur(); // hides the stage again if the menu did so before
        Changes.Mark(); // applies changes of the stage that were postponed
        base.OnClose(isForceClose, isAnimationSkip);
        if (coveredPopups.Length > 0 && popupBlur is not null && Windows.IsMenuBlurStartPossibleState) Windows.ResumeMenuBlur(popupBlur);
    }
}
