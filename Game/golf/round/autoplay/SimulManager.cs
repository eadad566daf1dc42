namespace Plumefrolic;

/// <summary>Reckons what golfers score whom nobody sees.</summary>
public sealed class SimulManager : Singleton<SimulManager>
{
    /// <summary>A planned score, with the luck of the day.</summary>
    /// <param name="fRandom">From 0 to 1.</param>
    public sbyte CalScoreFactor(float fRandom, sbyte nScore, float fGoodPercent, float fBadPercent) =>
        fRandom < fGoodPercent ? (sbyte)(nScore - 1) : fRandom < fGoodPercent + fBadPercent ? (sbyte)(nScore + 1) : nScore;
}
