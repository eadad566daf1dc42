namespace Plumefrolic;

/// <summary>Calculates the scores of golfers who aren't shown.</summary>
public sealed class SimulManager : Singleton<SimulManager>
{
    /// <summary>A planned score with a random deviation.</summary>
    /// <param name="fRandom">From 0 to 1.</param>
    public sbyte CalScoreFactor(float fRandom, sbyte nScore, float fGoodPercent, float fBadPercent) =>
        fRandom < fGoodPercent ? (sbyte)(nScore - 1) : fRandom < fGoodPercent + fBadPercent ? (sbyte)(nScore + 1) : nScore;
}
