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
    const int PointsOfStroke = 1000;

    Dictionary<NAME_KEY, GooglePGSLeaderBoardData> googleBoards = [];
    Dictionary<REFERENCE_NAME, AppleGameCenterAchievementData> appleAchievements = [];
    Dictionary<REFERENCE_NAME, AppleGameCenterLeaderboardData> appleBoards = [];

    void ReadPlatformTables()
    {
        googleBoards = Read<NAME_KEY, GooglePGSLeaderBoardData>("GOOGLE_PGS_LEADERBOARD_TABLE_data", static row => row.nameKey);
        appleAchievements = Read<REFERENCE_NAME, AppleGameCenterAchievementData>("APPLE_GAME_CENTER_ACHIEVEMENT_TABLE_data",
            static row => row.referenceName);
        appleBoards = Read<REFERENCE_NAME, AppleGameCenterLeaderboardData>("APPLE_GAME_CENTER_LEADERBOARD_TABLE_data",
            static row => row.referenceName);
    }

    /// <summary>Counts one step, and reports the progress as a percentage.</summary>
    void AppleGameCenterAchievementsIncrement(REFERENCE_NAME refName)
    {
        if (!Login.IsLinked(ProviderType.APPLE)) return;
        if (!appleAchievements.TryGetValue(refName, out AppleGameCenterAchievementData? achievement) || !TakeStep(achievement)) return;
        string percent = (100f * StepsOf(achievement) / achievement.completeCount).ToString(CultureInfo.InvariantCulture);
        ProviderApple.reportAchievement(percent, showsCompletionBanner: false, achievement.strPID, static _ => { });
    }

    /// <summary>Reports the best round of a tour.</summary>
    /// <param name="score">Relative to par.</param>
    public void SubmitLeaderboardScore(byte grade, int score, float birdPoint)
    {
        if (Room.IsBuiltInTutorialMode) return;
        int worth = (int)birdPoint - score * PointsOfStroke;
        NAME_KEY board = GetLeaderBoardNameKeyAsGrade(grade);
        // the first grade has no board on this platform
        if (grade > 1 && Login.IsLinked(ProviderType.GOOGLE) && googleBoards.TryGetValue(board, out GooglePGSLeaderBoardData? google))
            ProviderGoogle.leaderboardsSubmitScore(google.strPID, worth);
        if (Login.IsLinked(ProviderType.APPLE)
            && appleBoards.TryGetValue((REFERENCE_NAME)board, out AppleGameCenterLeaderboardData? apple))
            ProviderApple.reportScore(worth.ToString(CultureInfo.InvariantCulture), apple.leaderboardID, static _ => { });
    }

    static NAME_KEY GetLeaderBoardNameKeyAsGrade(byte grade)
    {
        NAME_KEY board = NAME_KEY.ROOKIE_OPEN + grade - 1;
        return grade > 0 && board <= NAME_KEY.MASTER_OPEN ? board : NAME_KEY.NAME_KEY;
    }
}
