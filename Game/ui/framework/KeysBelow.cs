namespace Plumefrolic;

/// <summary>
/// Keys are for whatever lies on top. What lies below hears them again in the frame after that has gone, for the key that has closed it
/// means nothing else. It must be asked in each frame.
/// </summary>
struct KeysBelow
{
    bool wasCovered;

    /// <param name="listener">The popup that hears them; null for what lies below all popups.</param>
    /// <param name="isCovered">Whether something else than a popup lies above.</param>
    public bool AreHeard(UIPopupBase? listener = null, bool isCovered = false)
    {
        isCovered |= UIWindowManager.Instance is { } windows && windows.UppermostPopup != listener || InputField.TakesKeys;
        bool areHeard = !wasCovered && !isCovered;
        wasCovered = isCovered;
        return areHeard;
    }
}
