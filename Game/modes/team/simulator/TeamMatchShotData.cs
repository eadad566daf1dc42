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

    IEnumerable<TeamMatchShotInfo> Shown => ShotDatas.Take(PlayShotCount);

    public void ShotComplete(int shotCount) => PlayShotCount = shotCount;

    public int PuttingCount => Shown.Count(static shot => shot.IsPutt);

    public int PuttingOutCount => Shown.Count(static shot => !shot.IsPutt);

    public int PerfectCount => Hit(eIMPACT_ZONE.PERFECT);

    public int NiceCount => Hit(eIMPACT_ZONE.NICE);

    public int GoodCount => Hit(eIMPACT_ZONE.GOOD);

    public int ChipIn => Shown.Count(static shot => shot.ShotInfoType == CHIP_IN);

    public int ApproachCount => Shown.Count(static shot => shot.ShotInfoType == APPROACH);

    /// <summary>The number of shots aimed at the fairway rather than the green.</summary>
    public int LongShotCount => Shown.Count(IsLong);

    static bool IsLong(TeamMatchShotInfo shot) => shot is { ShotInfoType: TEE_SHOT or FIELD_SHOT, IsOneOn: false };

    /// <summary>The fraction of long shots that ended on the fairway.</summary>
    public float FairwayInRegulation =>
        Share(IsLong, static shot => shot.ShotEndTerrain == TERRAINGROUP.TG_FAIRWAY);

    /// <summary>The fraction of approaches that ended on the green.</summary>
    public float GreenRate =>
        Share(static shot => shot.ShotInfoType == APPROACH, static shot => shot.ShotEndTerrain == TERRAINGROUP.TG_GREEN);

    /// <summary>The average distance from approaches to the cup, in metres.</summary>
    public float AverageNearPin => ApproachCount is > 0 and var count
        ? Cut(Shown.Where(static shot => shot.ShotInfoType == APPROACH).Sum(static shot => shot.RemainDist) / count) : 0f;

    /// <summary>Whether the last stroke shown was a holed putt.</summary>
    public bool IsPlayShotHoleOut() => PlayShotCount > 0 && ShotDatas[PlayShotCount - 1].IsHoleOut;

    int Hit(eIMPACT_ZONE zone) => Shown.Count(shot => !shot.IsPutt && shot.ShotImpactResult == zone);

    float Share(Func<TeamMatchShotInfo, bool> counts, Func<TeamMatchShotInfo, bool> succeeds) =>
        Shown.Count(counts) is > 0 and var count ? Cut((float)Shown.Count(shot => counts(shot) && succeeds(shot)) / count) : 0f;

    /// <summary>Drops everything after the second decimal.</summary>
    static float Cut(float value) => (int)(value * 100f) / 100f;
}
