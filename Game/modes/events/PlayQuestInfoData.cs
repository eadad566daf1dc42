namespace Plumefrolic;

/// <summary>A round with a task of its own, as fairs, the weekly challenge and the Trick Yard set them.</summary>
public sealed class PlayQuestInfoData
{
    /// <summary>Stands for "no task".</summary>
    public static readonly PlayQuestInfoData NULL = new();

    [ExcelKey("PLAY_QUEST_ID")] public int questIndex;
    [ExcelKey("STAGE_ID")] public uint stageIndex;

    /// <summary>A text key.</summary>
    [ExcelKey("GAME_NAME")] public string stageName = "";

    [ExcelKey("MAIN_MISSION_ID")] public int mainMissionIndex;
    [ExcelKey("SUB_MISSION_ID")] public int subMissionIndex;

    /// <summary>Asked for instead of the main one once that has been done; 0 for the same again.</summary>
    [ExcelKey("CLEARED_MISSION_ID")] public int clearedMissionIndex;

    /// <summary>What it costs to play.</summary>
    [ExcelKey("TICKET_ID")] public int ticketID;
}
