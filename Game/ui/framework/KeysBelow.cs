namespace Plumefrolic;

/// <summary>
/// Keys are for whatever lies on top. What lies below hears them again in the frame after that has gone, for the key that has closed it means nothing
/// else. It must be asked in each frame.
/// </summary>
struct KeysBelow
{
    bool wasCovered;

    /// <param name="isCovered">Whether something else than a popup lies above.</param>
    public bool AreHeard(bool isCovered = false)
    {
        isCovered |= UIWindowManager.Instance is { ExistPopup: true };
        bool areHeard = !wasCovered && !isCovered;
        wasCovered = isCovered;
        return areHeard;
    }
}
