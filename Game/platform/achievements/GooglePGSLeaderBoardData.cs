namespace Q4;

/// <summary>Google's leaderboard for the players of a grade.</summary>
public sealed class GooglePGSLeaderBoardData
{
    [ExcelKey("nameKey")] public NAME_KEY nameKey;
    [ExcelKey("strPID")] public string strPID = "";
}
