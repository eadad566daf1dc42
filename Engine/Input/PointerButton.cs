namespace Engine;

/// <summary>
/// Tells a mouse button's steps one a frame, however many of them lie between two frames: each press is told whole, and none outlasts the
/// button.
/// </summary>
sealed class PointerButton
{
    int untold;
    bool held;

    /// <summary>What this frame tells; null while nothing is pressed.</summary>
    /// <param name="presses">How many times the button went down since the last frame.</param>
    /// <param name="down">Whether it is down now.</param>
    /// <param name="left">Whether the player has turned to another window since the last frame: that lets go of the button, too, but nobody
    /// has clicked.</param>
    public TouchPhase? Next(int presses, bool down, bool left)
    {
        untold += presses;
        if (held && down && untold == 0) return TouchPhase.Moved;
        if (held)
        {
            held = false;
            return left ? TouchPhase.Cancelled : TouchPhase.Ended;
        }
        if (untold == 0) return null;
        untold--;
        held = true;
        return TouchPhase.Began;
    }
}
