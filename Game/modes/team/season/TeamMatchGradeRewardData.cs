namespace Plumefrolic;

/// <summary>A point on the season's prize track, with its gift if there is one.</summary>
public sealed class TeamMatchGradeRewardData
{
    /// <summary>Its place on the track, from 1.</summary>
    [ExcelKey("ID")] public uint id;

    [ExcelKey("GRADE")] public int gradeId;
    [ExcelKey("LP")] public int ladderPoint;
    [ExcelKey("SEASON_RESET")] public bool isSeaonReset;
    [ExcelKey("REWARD_TYPE")] public eITEM_TYPE[] rewardTypes = [];
    [ExcelKey("REWARD_ID")] public uint[] rewardIds = [];
    [ExcelKey("REWARD_NCOUNT")] public int[] rewardCounts = [];
    [ExcelKey("REWARD_NCOUNT_2_DISPLAY")] public int rewardDisplayCount;
    [ExcelKey("REWARD_DISPLAY_SCALE")] public float rewardIconScale;
    [ExcelKey("REWARD_TEXT")] public string rewardTexKeyword = "";

    public bool HasReward => rewardTypes is [var first, var second] && (first, second) != (eITEM_TYPE.NONE, eITEM_TYPE.NONE);
}
