using Q4.GAME;

namespace Plumefrolic;

/// <summary>The tee shots of a hole. The own one earns something if it is the longest, once another one is known.</summary>
sealed class TeeShots
{
    const int LeastPar = 4;

    bool compared;

    /// <summary>In metres; 0 while it isn't played, and for one that ran out of time or out of the course.</summary>
    public float Own { get; set; }

    /// <summary>The longest of the others' so far.</summary>
    public float Other { get; private set; }

    public void Add(float other) => Other = MathF.Max(Other, other);

    /// <summary>As they stand on a hole that goes on after a break.</summary>
    public static TeeShots Of(IReadOnlyList<ShotRecord> own, IEnumerable<IReadOnlyList<ShotRecord>> others) => new()
    {
        Own = LengthOf(own), Other = others.Select(LengthOf).DefaultIfEmpty().Max(),
        compared =
            own.Any(static shot => shot.GetBirdPointList().Exists(static point => point.type == eSHOT_COMPENSATION.LONGEST_TEE_SHOT)),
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
