using Q4.GAME;

namespace Plumefrolic;

/// <summary>The tee shots of a hole. The player's own earns a bonus if it is longer than the others.</summary>
sealed class TeeShots
{
    const int MinPar = 4;

    bool compared;

    /// <summary>In metres; 0 if it hasn't been played, or was lost or out of time.</summary>
    public float Own { get; set; }

    /// <summary>The longest of the other players' tee shots so far.</summary>
    public float Other { get; private set; }

    public void Add(float other) => Other = MathF.Max(Other, other);

    /// <summary>Restores the state on a hole that is continued after a restart.</summary>
    public static TeeShots FromRecords(IReadOnlyList<ShotRecord> own, IEnumerable<IReadOnlyList<ShotRecord>> others) => new()
    {
        Own = GetLength(own), Other = others.Select(GetLength).DefaultIfEmpty().Max(),
        compared =
            own.Any(static shot => shot.GetBirdPointList().Exists(static point => point.type == eSHOT_COMPENSATION.LONGEST_TEE_SHOT)),
    };

    static float GetLength(IReadOnlyList<ShotRecord> strokes) =>
        strokes is [{ mWaterOBCnt: 0 } tee, ..] ? CUtil.GetDistXZ(tee.PreBallPos, tee.CurBallPos) : 0f;

    /// <returns>By how much the player's own is longer; 0 if it isn't, or if this was already reported.</returns>
    public float Compare(int par)
    {
        if (compared || par < MinPar || Own == 0f || Other == 0f) return 0f;
        compared = true;
        return MathF.Max(Own - Other, 0f);
    }
}
