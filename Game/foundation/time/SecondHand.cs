namespace Plumefrolic;

/// <summary>Says once a second, and in the first frame, that it is time to look again: for texts that count down.</summary>
struct SecondHand
{
    float left;

    public bool Ticks()
    {
        if ((left -= Clock.RealDelta) > 0f) return false;
        left = 1f;
        return true;
    }
}
