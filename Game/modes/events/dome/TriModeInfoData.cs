namespace Q4;

/// <summary>One stop on a week's way up.</summary>
public sealed class TriModeInfoData
{
    [ExcelKey("STAGE_GROUP")] public int groupID;

    /// <summary>Counted from 1.</summary>
    [ExcelKey("ID")] public int stageID;

    [ExcelKey("QUEST_ID")] public int playQuestIndex;

    /// <summary>The campus points for finishing it.</summary>
    [ExcelKey("TP_NCOUNT")] public int tpPoint;

    /// <summary>Whether the prize is shown on the map.</summary>
    [ExcelKey("REWARD_DISPLAY")] public bool rewardDisplay;

    public PlayQuestInfoData GetPlayQuestInfoData() => PlayQuests.GetPlayInfoData(playQuestIndex) ?? PlayQuestInfoData.NULL;
}
