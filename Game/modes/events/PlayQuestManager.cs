namespace Plumefrolic;

/// <summary>The task of the running round.</summary>
public sealed class PlayQuestManager : Singleton<PlayQuestManager>
{
    const string PLAYQUEST_DATA_KEY = "PlayQuestData";

    Dictionary<int, PlayQuestInfoData> quests = [];

    public PlayQuestInfoData CurrentPlayQuest { get; set; } = PlayQuestInfoData.NULL;

    public bool HasPlayQuest => CurrentPlayQuest != PlayQuestInfoData.NULL;

    /// <summary>A fair that is played automatically begins anew by itself.</summary>
    public bool HOLD_AUTO_RESTART { get; set; }

    public void Parse() =>
        quests = BinaryParser.StartLoadData<PlayQuestInfoData>("PLAY_QUEST_TABLE_DATA").ToDictionary(static quest => quest.questIndex);

    public PlayQuestInfoData? GetPlayInfoData(int questIndex) => quests.GetValueOrDefault(questIndex);

    /// <summary>Sets the coming round a task. An unknown one is none.</summary>
    /// <param name="isCleared">The player has done it before, and may be asked for more.</param>
    public void SetCurrentPlayQuest(int index, bool isCleared)
    {
        CurrentPlayQuest = GetPlayInfoData(index) ?? PlayQuestInfoData.NULL;
        if (!HasPlayQuest) return;
        InGameMissionManager missions = InGameMissionManager.Instance;
        missions.ResetMissionData();
        bool asksForMore = isCleared && CurrentPlayQuest.clearedMissionIndex != 0;
        missions.AddMissionData(asksForMore ? CurrentPlayQuest.clearedMissionIndex : CurrentPlayQuest.mainMissionIndex);
        missions.AddMissionData(CurrentPlayQuest.subMissionIndex);
        SaveLocalData();
    }

    public void ResetCurrentPlayQuest()
    {
        CurrentPlayQuest = PlayQuestInfoData.NULL;
        InGameMissionManager.Instance.ResetMissionData();
        InGameSpecialRuleManager.Instance.ResetSpecialRule();
    }

    bool SaveLocalData() => InGameMissionManager.Instance.SaveLocalData()
        && LocalSaveManager.Instance.Save(PLAYQUEST_DATA_KEY, new PlayQuestLocalData { questIndex = CurrentPlayQuest.questIndex });

    /// <summary>Why a mode's tasks can't be played any more, or null.</summary>
    public string? GetClosedTextKey(eSINGLE_GAME_MODE mode) => mode switch
    {
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_EVENT when !EventModeManager.Instance.IsOpened() => "EVENT_MODE_MESSAGE_10",
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRI when !TriModeManager.Instance.IsOpened() => "TRI_SEASON_END_1",
        _ => null,
    };

    /// <summary>Begins the task's round. False without a task.</summary>
    public bool StartIngame(eSINGLE_GAME_MODE mode) => HasPlayQuest && CNetwork.Instance.StartPlayQuest(CurrentPlayQuest.questIndex, mode);

    /// <summary>Finds the task of a round that was cut off. False if this device doesn't know any.</summary>
    public bool LoadLocalData()
    {
        if (LocalSaveManager.Instance.Load<PlayQuestLocalData>(PLAYQUEST_DATA_KEY) is not { } kept
            || GetPlayInfoData(kept.questIndex) is not { } quest) return false;
        CurrentPlayQuest = quest;
        return InGameMissionManager.Instance.LoadLocalData();
    }
}
