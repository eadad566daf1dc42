namespace Plumefrolic;

/// <summary>The popups of one layer, oldest first, and the dark background behind the newest.</summary>
/// <param name="isMenuDependency">Whether the popups close along with the menu.</param>
/// <param name="isExceptionPopup">Whether the popups blur nothing and don't count as open popups.</param>
public sealed class PopupInfo(SceneObject? background, bool isMenuDependency, bool isExceptionPopup)
{
    public List<UIPopupBase> PopupList { get; } = [];

    public UIPopupBase? FirstPopup => PopupList.Count > 0 ? PopupList[0] : null;

    public UIPopupBase? LastPopup => PopupList.Count > 0 ? PopupList[^1] : null;

    public SceneObject? Background => background;

    public bool IsMenuDependency => isMenuDependency;

    public bool IsExceptionPopup => isExceptionPopup;

    /// <summary>The darkest background that any popup requires. A popup without a background only counts if it is the newest.</summary>
    float BackgroundAlphaValue
    {
        get
        {
            float darkestAlpha = -1f;
            foreach (UIPopupBase popup in PopupList)
                if (popup.BackgroundAlphaControl is { } alphaControl && (alphaControl.BackgroundAlpha > 0f || popup == LastPopup))
                    darkestAlpha = Math.Max(darkestAlpha, alphaControl.BackgroundAlpha);
            return darkestAlpha >= 0f ? darkestAlpha : UIWindowManager.PopupBackgroundDefaultColor.A;
        }
    }

    /// <summary>Adds a popup as the newest, even if it was already open; otherwise later popups would cover it.</summary>
    public void AddPopup(UIPopupBase popup)
    {
        PopupList.Remove(popup);
        PopupList.Add(popup);
    }

    public void CloseLast() => LastPopup?.OnClose();

    public void CloseAll(bool isForceDestroy, bool isAnimationSkip)
    {
        foreach (UIPopupBase popup in PopupList.ToArray().Reverse()) popup.OnClose(isForceDestroy, isAnimationSkip);
    }

    /// <summary>Moves the dark background between the newest popup and all others.</summary>
    public void ArrangeBackground()
    {
        if (background is null) return;
        background.Active = PopupList.Count > 0;
        if (LastPopup is not { } newest) return;
        background.Transform.MoveToFront();
        newest.Transform.MoveToFront();
        Graphic backgroundGraphic = background.Get<Graphic>()!;
        backgroundGraphic.Color = backgroundGraphic.Color.WithAlpha(BackgroundAlphaValue);
    }
}
