using System.Globalization;
using static vexa.AuthV4;

namespace Q4;

/// <content>
/// Apple's achievements, and the leaderboards of both platforms. They are only reported for linked accounts; the game itself doesn't show
/// them.
/// </content>
public sealed partial class VexaSocialManager
{
    /// <summary>The bird points that a stroke over par costs on a leaderboard.</summary>
    const int PointsPerStroke = 1000;

    Dictionary<NAME_KEY, GooglePGSLeaderBoardData> googleLeaderboards = [];
    Dictionary<REFERENCE_NAME, AppleGameCenterAchievementData> appleAchievements = [];
    Dictionary<REFERENCE_NAME, AppleGameCenterLeaderboardData> appleLeaderboards = [];

    void ReadPlatformTables()
    {
        googleLeaderboards = Read<NAME_KEY, GooglePGSLeaderBoardData>("GOOGLE_PGS_LEADERBOARD_TABLE_data", static row => row.nameKey);
        appleAchievements = Read<REFERENCE_NAME, AppleGameCenterAchievementData>("APPLE_GAME_CENTER_ACHIEVEMENT_TABLE_data",
            static row => row.referenceName);
        appleLeaderboards = Read<REFERENCE_NAME, AppleGameCenterLeaderboardData>("APPLE_GAME_CENTER_LEADERBOARD_TABLE_data",
            static row => row.referenceName);
    }

    /// <summary>Counts one step, and reports the progress as a percentage.</summary>
    void AppleGameCenterAchievementsIncrement(REFERENCE_NAME refName)
    {
        if (!Login.IsLinked(ProviderType.APPLE)) return;
        if (!appleAchievements.TryGetValue(refName, out AppleGameCenterAchievementData? achievement) || !TryAddStep(achievement)) return;
        string percent = (100f * GetSteps(achievement) / achievement.completeCount).ToString(CultureInfo.InvariantCulture);
        ProviderApple.reportAchievement(percent, showsCompletionBanner: false, achievement.strPID, static _ => { });
    }

    /// <summary>Reports the best round of a tour.</summary>
    /// <param name="score">Relative to par.</param>
    public void SubmitLeaderboardScore(byte grade, int score, float birdPoint)
    {
        if (Room.IsBuiltInTutorialMode) return;
        int points = (int)birdPoint - score * PointsPerStroke;
        NAME_KEY board = GetLeaderBoardNameKeyAsGrade(grade);
        // the first grade has no board on this platform
        if (grade > 1 && Login.IsLinked(ProviderType.GOOGLE)
            && googleLeaderboards.TryGetValue(board, out GooglePGSLeaderBoardData? googleLeaderboard))
            ProviderGoogle.leaderboardsSubmitScore(googleLeaderboard.strPID, points);
        if (Login.IsLinked(ProviderType.APPLE)
            && appleLeaderboards.TryGetValue((REFERENCE_NAME)board, out AppleGameCenterLeaderboardData? appleLeaderboard))
            ProviderApple.reportScore(points.ToString(CultureInfo.InvariantCulture), appleLeaderboard.leaderboardID, static _ => { });
    }

    static NAME_KEY GetLeaderBoardNameKeyAsGrade(byte grade)
    {
        NAME_KEY board = NAME_KEY.ROOKIE_OPEN + grade - 1;
        return grade > 0 && board <= NAME_KEY.MASTER_OPEN ? board : NAME_KEY.NAME_KEY;
    }
}
