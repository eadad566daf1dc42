using static Q4.eShotInfoType;

namespace Q4;

/// <summary>A hole played by one team, with the statistics of the strokes shown so far. The fields are in the order of the file.</summary>
public sealed class TeamMatchShotData
{
    public TeamMatch_ShotBase MatchShotBase = new();

    /// <summary>In the order in which they were played.</summary>
    public List<TeamMatchShotInfo> ShotDatas = [];

    /// <summary>How many of them have been shown.</summary>
    public int PlayShotCount;

    /// <summary>The skill that the golfer has found on this hole.</summary>
    public SKILL Skill;

    public eSCORE Score => CUtil.GetScore(ShotDatas.Count, CCourseData.Instance.GetHolePar(MatchShotBase.CourseId));

    IEnumerable<TeamMatchShotInfo> ShownShots => ShotDatas.Take(PlayShotCount);

    public void ShotComplete(int shotCount) => PlayShotCount = shotCount;

    public int PuttingCount => ShownShots.Count(static shot => shot.IsPutt);

    public int PuttingOutCount => ShownShots.Count(static shot => !shot.IsPutt);

    public int PerfectCount => CountImpacts(eIMPACT_ZONE.PERFECT);

    public int NiceCount => CountImpacts(eIMPACT_ZONE.NICE);

    public int GoodCount => CountImpacts(eIMPACT_ZONE.GOOD);

    public int ChipIn => ShownShots.Count(static shot => shot.ShotInfoType == CHIP_IN);

    public int ApproachCount => ShownShots.Count(static shot => shot.ShotInfoType == APPROACH);

    /// <summary>The number of shots aimed at the fairway rather than the green.</summary>
    public int LongShotCount => ShownShots.Count(IsLong);

    static bool IsLong(TeamMatchShotInfo shot) => shot is { ShotInfoType: TEE_SHOT or FIELD_SHOT, IsOneOn: false };

    /// <summary>The fraction of long shots that ended on the fairway.</summary>
    public float FairwayInRegulation =>
        GetFraction(IsLong, static shot => shot.ShotEndTerrain == TERRAINGROUP.TG_FAIRWAY);

    /// <summary>The fraction of approaches that ended on the green.</summary>
    public float GreenRate =>
        GetFraction(static shot => shot.ShotInfoType == APPROACH, static shot => shot.ShotEndTerrain == TERRAINGROUP.TG_GREEN);

    /// <summary>The average distance from approaches to the cup, in metres.</summary>
    public float AverageNearPin => ApproachCount is > 0 and var count
        ? Truncate(ShownShots.Where(static shot => shot.ShotInfoType == APPROACH).Sum(static shot => shot.RemainDist) / count) : 0f;

    /// <summary>Whether the last stroke shown was a holed putt.</summary>
    public bool IsPlayShotHoleOut() => PlayShotCount > 0 && ShotDatas[PlayShotCount - 1].IsHoleOut;

    int CountImpacts(eIMPACT_ZONE zone) => ShownShots.Count(shot => !shot.IsPutt && shot.ShotImpactResult == zone);

    float GetFraction(Func<TeamMatchShotInfo, bool> isCounted, Func<TeamMatchShotInfo, bool> isSuccess) =>
        ShownShots.Count(isCounted) is > 0 and var count
        ? Truncate((float)ShownShots.Count(shot => isCounted(shot) && isSuccess(shot)) / count) : 0f;

    /// <summary>Drops everything after the second decimal.</summary>
    static float Truncate(float value) => (int)(value * 100f) / 100f;
}
