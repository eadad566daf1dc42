namespace Plumefrolic;

/// <summary>Signals once a second, starting with the first frame, for texts that count down.</summary>
struct SecondTicker
{
    float secondsLeft;

    public bool HasTicked()
    {
        if ((secondsLeft -= Clock.RealDelta) > 0f) return false;
        secondsLeft = 1f;
        return true;
    }
}
