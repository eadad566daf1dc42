namespace Q4;

/// <summary>Apple's leaderboard for the players of a grade.</summary>
public sealed class AppleGameCenterLeaderboardData
{
    [ExcelKey("referenceName")] public REFERENCE_NAME referenceName;
    [ExcelKey("leaderboardID")] public string leaderboardID = "";
}
