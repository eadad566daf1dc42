namespace Plumefrolic;

/// <summary>A grade in words and as a picture.</summary>
/// <param name="Icon">The picture's full path.</param>
public readonly record struct ProfileGrade(string Icon, string Name, string Details)
{
    /// <param name="grade">An invalid one for a player who has never played.</param>
    /// <param name="points">Null if the player has none at the moment.</param>
    public static ProfileGrade OfMatches(eMATCH_GRADE grade, int? points) => grade < eMATCH_GRADE.MAX
        ? new ProfileGrade(UI_MatchModeEmblem.GetTrophyPath(grade), CUtil.GetCharGradeStr(grade), points is { } currentPoints
            ? FormatPoints(currentPoints) : GolfStatistics.NoData)
        : new ProfileGrade($"{PathData.IMAGE_MATCH_GRADE_PATH}ICON_MATCH_GRADE_{eMATCH_GRADE.TRAINEE}",
            CUtil.GetCharGradeStr(eMATCH_GRADE.TRAINEE), NeverPlayedText);

    /// <param name="points">0 for a player who has never played.</param>
    /// <param name="rank">0 if only the points are known.</param>
    public static ProfileGrade OfTeamMatches(int points, int rank = 0)
    {
        TeamMatchGradeInfo grade = TeamMatches.GetTeamMatchGradeInfoByLP(points, rank: 0)!;
        return new ProfileGrade(PathData.TEAMMATCH_GRADE_PATH + grade.gradeIconImg, CTextData.GetText(grade.gradeTextKey),
            points == 0 ? NeverPlayedText : rank > 0 ? CTextData.GetTextFormat("PROFILE_PLACE", rank) : FormatPoints(points));
    }

    public static ProfileGrade OfLeague(GameModeAchiveInfo.singleLeagueInfo league) =>
        new($"Icons/league-{Math.Clamp(league.maxDivisionIndex, 1, 3)}",
            LeagueTexts.Division((byte)Math.Max(league.maxDivisionIndex, 1)),
            league.maxDivisionIndex == 0 ? NeverPlayedText : CTextData.GetTextFormat("PROFILE_MATCHES_WON", league.totalRegularWinCnt));

    static string NeverPlayedText => CTextData.GetText("PROFILE_NOT_YET");

    static string FormatPoints(int points) => CTextData.GetTextFormat("PROFILE_POINTS", points);
}
