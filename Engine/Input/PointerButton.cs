namespace Engine;

/// <summary>
/// Turns a mouse button's presses into at most one touch phase per frame, however many there are between two frames: each press is reported
/// completely, and none lasts longer than the button is down.
/// </summary>
sealed class PointerButton
{
    int unreported;
    bool held;

    /// <summary>The touch phase of this frame; null while nothing is pressed.</summary>
    /// <param name="presses">How many times the button went down since the last frame.</param>
    /// <param name="down">Whether it is down now.</param>
    /// <param name="left">Whether the player has switched to another window since the last frame, which releases the button without
    /// a click.</param>
    public TouchPhase? Next(int presses, bool down, bool left)
    {
        unreported += presses;
        if (held && down && unreported == 0) return TouchPhase.Moved;
        if (held)
        {
            held = false;
            return left ? TouchPhase.Cancelled : TouchPhase.Ended;
        }
        if (unreported == 0) return null;
        unreported--;
        held = true;
        return TouchPhase.Began;
    }
}
