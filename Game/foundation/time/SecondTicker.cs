namespace Plumefrolic;

/// <summary>Signals once a second, starting with the first frame, for texts that count down.</summary>
struct SecondTicker
{
    float left;

    public bool Ticks()
    {
        if ((left -= Clock.RealDelta) > 0f) return false;
        left = 1f;
        return true;
    }
}
