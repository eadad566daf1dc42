namespace Q4;

/// <content>Rules that are calculated from the tables.</content>
public sealed partial class TeamMatchManager
{
    const int StatCount = 5;

    /// <param name="rank">Below 1 without any; then only the points count.</param>
    public TeamMatchGradeInfo? GetTeamMatchGradeInfoByLP(int lp, int rank)
    {
        ICollection<TeamMatchGradeInfo> grades = m_TeamMatchGradeDic.Values;
        return (rank >= 1 ? grades.FirstOrDefault(grade => grade.HasPoints(lp) && grade.HasRank(rank)) : null)
            ?? grades.FirstOrDefault(grade => grade.HasPoints(lp))
            ?? grades.FirstOrDefault(static grade => grade.HasPoints(TeamPoints.Initial));
    }

    public TeamMatchGradeInfo? GetTeamMatchGradeInfoByUserInfo(TeamMatchUserInfo userInfo) =>
        GetTeamMatchGradeInfoByLP(userInfo.ladderPoint, userInfo.rank);

    public TeamMatchGradeInfo? GetMyTeamMatchGradeInfo() => TeamMatchGradeInfo.GetGrade(ServerInfoData);

    /// <summary>The first grade that plays a group's courses.</summary>
    public TeamMatchGradeInfo? GetTeamMatchGradeFirstInfoByStageGroup(int stageGroup) =>
        m_TeamMatchGradeDic.Values.FirstOrDefault(grade => grade.stage_group == stageGroup);

    /// <summary>The first group that plays a course, or 0 if there is none, and whether the player's group is already higher.</summary>
    public (int StageGroup, bool IsPassed) GetCourseRequiredInfo(int stageIndex, TeamMatchGradeInfo myGradeInfo)
    {
        int group = stagesByGroup.Where(stages => stages.Any(stage => GetCourseOfStage(stage) == stageIndex))
            .Select(static stages => stages.Key).Order().FirstOrDefault();
        return (group, group != 0 && group < myGradeInfo.stage_group);
    }

    /// <summary>The number of bonus steps that a team of this size has reached, and their sum.</summary>
    public (int Steps, float Buff) GetBuffValueByMemberCount(int memberCount)
    {
        TeamMatchBuffMember[] reachedSteps = [.. m_TeamMatchBuffMemberDic.Values.Where(row => row.count <= memberCount)];
        return (reachedSteps.Length, reachedSteps.Sum(static row => row.buff));
    }

    /// <summary>The points that each stat gains from the number of different golfers in the team.</summary>
    public int[] GetMemberSetBuff(IEnumerable<eCHAR_TYPE> deckList)
    {
        var buff = new int[StatCount];
        Array.Fill(buff, (int)MathF.Round(GetBuffValueByMemberCount(deckList.Distinct().Count()).Buff));
        return buff;
    }

    /// <summary>The points that each stat gains if the golfer has this season's bonus on the stage.</summary>
    /// <param name="stat">In tenths of a point.</param>
    public int[] GetCourseCharacterBuff(int stageID, IReadOnlyList<int> stat, eCHAR_TYPE charType)
    {
        var buff = new int[StatCount];
        if (GetTeamMatchBuffCourse(stageID) is not { } course || course.GetGolfer(Data.SeasonId) is var golfer
            && (golfer == eCHAR_TYPE.NONE || golfer != charType)) return buff;
        for (int i = 0; i < buff.Length; i++) buff[i] = ScalePoints(course.courseBuff, stat[i] / CharacterStats.Point);
        return buff;
    }

    /// <summary>The points that each stat gains from the caddie. The season's caddie gives more.</summary>
    /// <param name="caddieAbt">In points.</param>
    public int[] GetCaddieBuff(IReadOnlyList<int> caddieAbt, eCADDIE_TYPE caddieType)
    {
        var buff = new int[StatCount];
        if (caddieType == eCADDIE_TYPE.NONE || GetSeasonCaddie() is not { } seasonBonus) return buff;
        float factor = caddieType == seasonBonus.seasonCaddie ? seasonBonus.seasonBuff : seasonBonus.buff;
        for (int i = 0; i < buff.Length; i++) buff[i] = ScalePoints(factor, caddieAbt[i]);
        return buff;
    }

    /// <summary>Rounds up to whole points. Decimal arithmetic avoids errors: 1.2 times 25 must be exactly 30.</summary>
    static int ScalePoints(float factor, int points) => (int)Math.Ceiling((decimal)factor * points);

    /// <summary>The caddie with this season's bonus.</summary>
    public TeamMatchBuffCaddie? GetSeasonCaddie() =>
        m_TeamMatchBuffCaddieDic.Count == 0 ? null : GetTeamMatchBuffCaddie(Data.SeasonId % m_TeamMatchBuffCaddieDic.Count + 1);

    public static List<eCHAR_TYPE> ConvertParDeckToCharList(long serverParDeck) => [.. TeamDeck.Unpack(serverParDeck)];
}
