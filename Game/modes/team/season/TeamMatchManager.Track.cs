namespace Q4;

/// <summary>The part of the season's track around the player.</summary>
/// <param name="PointsAfterStart">All points after the start, including the end.</param>
public sealed record TeamMatchSection(TeamMatchGradeRewardData Start, IReadOnlyList<TeamMatchGradeRewardData> PointsAfterStart)
{
    public TeamMatchGradeRewardData End => PointsAfterStart[^1];

    /// <summary>The progress of somebody with this many points, from 0 to 1.</summary>
    public float GetProgress(int points) =>
        Math.Clamp((float)(points - Start.ladderPoint) / Math.Max(End.ladderPoint - Start.ladderPoint, 1), 0f, 1f);
}

/// <content>The season's track, section by section.</content>
public sealed partial class TeamMatchManager
{
    const int TopSectionSteps = 2;

    /// <summary>The friends' positions when the player last looked.</summary>
    public IReadOnlyList<TeamRankLine> FriendsOnTrack { get; set; } = [];

    /// <summary>
    /// The section from the first point of the player's grade to the first one of the next grade. Above all grades it is always a few
    /// points long. Null if there is no track.
    /// </summary>
    public TeamMatchSection? GetSection()
    {
        List<TeamMatchGradeRewardData> track = teamMatchGradeRewardList;
        if (track.Count < 2) return null;
        int points = Math.Max(ServerInfoData.ladderPoint, TeamPoints.Initial);
        TeamMatchGradeInfo? grade = GetTeamMatchGradeInfoByLP(ServerInfoData.ladderPoint, 0);
        if (grade?.max_lp >= RANK_REQUIRED_LP)
        {
            int topStart = Math.Clamp(track.FindLastIndex(point => point.ladderPoint <= points), 0,
                Math.Max(track.Count - 1 - TopSectionSteps, 0));
            return new TeamMatchSection(track[topStart], track[(topStart + 1)..Math.Min(topStart + 1 + TopSectionSteps, track.Count)]);
        }
        int startIndex = track.FindIndex(point => point.gradeId == grade?.id);
        if (startIndex < 0) return GetSectionBelowTrack(grade, track);
        startIndex = Math.Min(startIndex, track.Count - 2);
        int endIndex = track.FindIndex(startIndex + 1, point => point.gradeId > track[startIndex].gradeId);
        return new TeamMatchSection(track[startIndex], track[(startIndex + 1)..(endIndex < 0 ? track.Count : endIndex + 1)]);
    }

    /// <summary>A player who has fallen below the track sees the distance to its first point.</summary>
    static TeamMatchSection GetSectionBelowTrack(TeamMatchGradeInfo? grade, List<TeamMatchGradeRewardData> track) =>
        grade?.max_lp < track[0].ladderPoint
        ? new TeamMatchSection(new TeamMatchGradeRewardData { gradeId = grade.id, ladderPoint = grade.min_lp }, [track[0]])
        : new TeamMatchSection(track[0], [track[1]]);
}
