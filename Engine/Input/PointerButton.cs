namespace Engine;

/// <summary>
/// Turns a mouse button's presses into at most one touch phase per frame, however many there are between two frames: each press is reported
/// completely, and none lasts longer than the button is down.
/// </summary>
sealed class PointerButton
{
    int unreported;
    bool isHeld;

    /// <summary>The touch phase of this frame; null while nothing is pressed.</summary>
    /// <param name="presses">How many times the button went down since the last frame.</param>
    /// <param name="isDown">Whether it is down now.</param>
    /// <param name="hasLostFocus">Whether the player has switched to another window since the last frame, which releases the button without
    /// a click.</param>
    public TouchPhase? GetNextPhase(int presses, bool isDown, bool hasLostFocus)
    {
        unreported += presses;
        if (isHeld && isDown && unreported == 0) return TouchPhase.Moved;
        if (isHeld)
        {
            isHeld = false;
            return hasLostFocus ? TouchPhase.Cancelled : TouchPhase.Ended;
        }
        if (unreported == 0) return null;
        unreported--;
        isHeld = true;
        return TouchPhase.Began;
    }
}
