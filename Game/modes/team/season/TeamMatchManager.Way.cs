namespace Q4;

/// <summary>The part of the season's track around the player.</summary>
/// <param name="Between">All points after the start, including the end.</param>
public sealed record TeamMatchSection(TeamMatchGradeRewardData Start, IReadOnlyList<TeamMatchGradeRewardData> Between)
{
    public TeamMatchGradeRewardData End => Between[^1];

    /// <summary>The progress of somebody with this many points, from 0 to 1.</summary>
    public float GetProgress(int points) =>
        Math.Clamp((float)(points - Start.ladderPoint) / Math.Max(End.ladderPoint - Start.ladderPoint, 1), 0f, 1f);
}

/// <content>The season's track, section by section.</content>
public sealed partial class TeamMatchManager
{
    const int StepsOfTheTop = 2;

    /// <summary>The friends' positions when the player last looked.</summary>
    public IReadOnlyList<TeamRankLine> FriendsOnTrack { get; set; } = [];

    /// <summary>
    /// The section from the first point of the player's grade to the first one of the next grade. Above all grades it is always a few
    /// points long. Null if there is no track.
    /// </summary>
    public TeamMatchSection? GetSection()
    {
        List<TeamMatchGradeRewardData> way = teamMatchGradeRewardList;
        if (way.Count < 2) return null;
        int points = Math.Max(ServerInfoData.ladderPoint, TeamPoints.First);
        TeamMatchGradeInfo? grade = GetTeamMatchGradeInfoByLP(ServerInfoData.ladderPoint, 0);
        if (grade?.max_lp >= RANK_REQUIRED_LP)
        {
            int top = Math.Clamp(way.FindLastIndex(point => point.ladderPoint <= points), 0, Math.Max(way.Count - 1 - StepsOfTheTop, 0));
            return new TeamMatchSection(way[top], way[(top + 1)..Math.Min(top + 1 + StepsOfTheTop, way.Count)]);
        }
        int start = way.FindIndex(point => point.gradeId == grade?.id);
        if (start < 0) return GetWayBack(grade, way);
        start = Math.Min(start, way.Count - 2);
        int end = way.FindIndex(start + 1, point => point.gradeId > way[start].gradeId);
        return new TeamMatchSection(way[start], way[(start + 1)..(end < 0 ? way.Count : end + 1)]);
    }

    /// <summary>A player who has fallen below the track sees the distance to its first point.</summary>
    static TeamMatchSection GetWayBack(TeamMatchGradeInfo? grade, List<TeamMatchGradeRewardData> way) => grade?.max_lp < way[0].ladderPoint
        ? new TeamMatchSection(new TeamMatchGradeRewardData { gradeId = grade.id, ladderPoint = grade.min_lp }, [way[0]])
        : new TeamMatchSection(way[0], [way[1]]);
}
