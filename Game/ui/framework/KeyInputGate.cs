namespace Plumefrolic;

/// <summary>
/// Decides who receives keys: always the topmost window. Those below receive them again one frame after it has closed, because the key that
/// has closed it must not do anything else. Must be called in each frame.
/// </summary>
struct KeyInputGate
{
    bool wasCovered;

    /// <param name="listener">The popup that wants to receive them; null for anything below all popups.</param>
    /// <param name="isCovered">Whether anything other than a popup lies above.</param>
    public bool IsOpen(UIPopupBase? listener = null, bool isCovered = false)
    {
        isCovered |= UIWindowManager.Instance is { } windowManager && windowManager.UppermostPopup != listener || InputField.IsAnyFocused;
        bool isOpen = !wasCovered && !isCovered;
        wasCovered = isCovered;
        return isOpen;
    }
}
