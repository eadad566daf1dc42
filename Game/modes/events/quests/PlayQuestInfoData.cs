namespace Plumefrolic;

/// <summary>A round with a task, used by fairs, the weekly challenge and tricks.</summary>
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

    /// <summary>The main mission for players who have done it before; 0 to keep the first one.</summary>
    [ExcelKey("CLEARED_MISSION_ID")] public int clearedMissionIndex;

    [ExcelKey("SPECIAL_RULE_GROUP_ID")] public int specialRuleIndex;
    [ExcelKey("NEED_CHARACTER_MIN")] public int needCharacterMin = 1;
    [ExcelKey("NEED_CHARACTER_MAX")] public int needCharacterMax = 1;
    [ExcelKey("FIRST_REWARD_ID")] public int firstRewardIndex;
    [ExcelKey("REWARD_ID")] public int rewardIndex;
    [ExcelKey("UNLOOK_CONTENS")] public int unlockIndex;

    // What it costs to play
    [ExcelKey("TICKET_TYPE")] public eITEM_TYPE ticketType;
    [ExcelKey("TICKET_ID")] public int ticketID;
    [ExcelKey("TICKET_NCOUNT")] public int ticketNeedAmount;

    /// <summary>How often it was played to the end in this session.</summary>
    public int ClearCount { get; set; }

    public void AddClearCount() => ClearCount++;

    public bool CostsTickets => ticketType != eITEM_TYPE.NONE && ticketNeedAmount > 0;

    public Price Price => new(ticketType, ticketID, ticketNeedAmount);

    /// <summary>Whether another mission follows once it is done.</summary>
    public bool HasClearedMission => clearedMissionIndex != 0 && clearedMissionIndex != mainMissionIndex;

    public int GetMainMissionIndex(bool isCleared) => isCleared && clearedMissionIndex != 0 ? clearedMissionIndex : mainMissionIndex;

    public InGameMissionData? GetMainMissionData(bool isCleared) =>
        RoundMissions.GetMissionData(GetMainMissionIndex(isCleared));

    public InGameMissionData? GetSubMissionData() => RoundMissions.GetMissionData(subMissionIndex);

    /// <summary>The special rules that currently apply.</summary>
    public IEnumerable<InGameSpecialRuleData> GetSpecialRuleDatas() =>
        PlayQuestManager.GetRuleGroups(this).SelectMany(SpecialRules.GetSpecialRuleDatas);

    public IReadOnlyList<PlayQuestRewardData> GetRewardDatas() => PlayQuests.GetRewardData(rewardIndex);

    public IReadOnlyList<PlayQuestRewardData> GetFirstRewardDatas() => PlayQuests.GetRewardData(firstRewardIndex);

    /// <summary>What opens when it is done; null for most.</summary>
    public PlayQuestUnlockData? GetUnlockData() => PlayQuests.GetUnlockData(unlockIndex);
}
