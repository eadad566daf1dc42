namespace Plumefrolic;

/// <summary>A mission of a division's season.</summary>
public sealed class SingleLeagueMissionData
{
    [ExcelKey("DIVISION_INDEX")] public byte divisionIndex;
    [ExcelKey("MISSION_TYPE")] public eSINGLE_LEAGUE_MISSION missionType;
    [ExcelKey("MISSION_COUNT")] public int missionCompleteCount;
    [ExcelKey("MISSION_DESC")][TextKey] public string missionDecription = "";
    [ExcelKey("REWARD_TYPE")] public eITEM_TYPE rewardType;
    [ExcelKey("REWARD_ID")] public int rewardID;
    [ExcelKey("REWARD_COUNT")] public int rewardAmount;
    [ExcelKey("ICON")] public string missionIconImageName = "";

    /// <summary>Only the season's end decides.</summary>
    public bool isEndClear => missionType is eSINGLE_LEAGUE_MISSION.POST_ENTER or eSINGLE_LEAGUE_MISSION.RECORD_RANKING_COUNT;

    public string GetDescription() => missionType == eSINGLE_LEAGUE_MISSION.COMPETITION_RANK
        ? CTextData.GetTextFormat(missionDecription, LeagueTexts.CupStage(1 << Math.Max(missionCompleteCount - 1, 0)))
        : CTextData.GetTextFormat(missionDecription, missionCompleteCount);
}
