using Q4.GAME;

namespace Plumefrolic;

/// <summary>The tee shots of two golfers on a hole. The longer one earns something, once both are known.</summary>
sealed class TeeShots
{
    const int LeastPar = 4;

    bool compared;

    /// <summary>In metres; 0 while it isn't played, and for one that ran out of time or out of the course.</summary>
    public float Own { get; set; }

    public float Other { get; set; }

    /// <summary>As they stand on a hole that goes on after a break. From the second stroke on, both were known.</summary>
    public static TeeShots Of(IReadOnlyList<ShotRecord> own, IReadOnlyList<ShotRecord> other) => new()
    {
        Own = LengthOf(own), Other = LengthOf(other),
        compared = own.Count > 1 || own.Any(static shot => shot.GetBirdPointList().Exists(static point => point.type == eSHOT_COMPENSATION.LONGEST_TEE_SHOT)),
    };

    static float LengthOf(IReadOnlyList<ShotRecord> strokes) =>
        strokes is [{ mWaterOBCnt: 0 } tee, ..] ? CUtil.GetDistXZ(tee.PreBallPos, tee.CurBallPos) : 0f;

    /// <returns>How much longer the own one is; 0 if it isn't, and when that has been said before.</returns>
    public float Compare(int par)
    {
        if (compared || par < LeastPar || Own == 0f || Other == 0f) return 0f;
        compared = true;
        return MathF.Max(Own - Other, 0f);
    }
}
