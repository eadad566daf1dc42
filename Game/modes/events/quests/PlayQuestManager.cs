namespace Plumefrolic;

/// <summary>All tasks for rounds, and the one of the current round.</summary>
public sealed partial class PlayQuestManager : Singleton<PlayQuestManager>
{
    const string PLAYQUEST_DATA_KEY = "PlayQuestData";

    readonly Dictionary<int, PlayQuestInfoData> quests = [];
    readonly Dictionary<int, PlayQuestUnlockData> unlocks = [];
    readonly Dictionary<ePLAY_QUEST_MODE, AnimationStatePlayer.ePlayState> panelStates = [];
    ILookup<int, PlayQuestRewardData> rewards = Enumerable.Empty<PlayQuestRewardData>().ToLookup(static reward => reward.groupID);

    public PlayQuestInfoData CurrentPlayQuest { get; set; } = PlayQuestInfoData.NULL;

    public bool HasPlayQuest => CurrentPlayQuest != PlayQuestInfoData.NULL;

    /// <summary>Whether a fair's game restarts by itself in automatic play.</summary>
    public bool HOLD_AUTO_RESTART { get; set; }

    public void Parse()
    {
        foreach (PlayQuestInfoData quest in BinaryParser.StartLoadData<PlayQuestInfoData>("PLAY_QUEST_TABLE_data"))
            quests[quest.questIndex] = quest;
        rewards = BinaryParser.StartLoadData<PlayQuestRewardData>("PLAY_QUEST_REWARD_TABLE_data").ToLookup(static reward => reward.groupID);
        foreach (PlayQuestUnlockData unlock in BinaryParser.StartLoadData<PlayQuestUnlockData>("PLAY_QUEST_UNLOOK_TABLE_data"))
            unlocks[unlock.unlockID] = unlock;
        foreach (PlayQuestInGameSettings panel in BinaryParser.StartLoadData<PlayQuestInGameSettings>("PLAY_QUEST_INGAME_UI_TABLE_data"))
            panelStates[panel.modeID] = panel.uiType;
    }

    public PlayQuestInfoData? GetPlayInfoData(int questIndex) => quests.GetValueOrDefault(questIndex);

    public IReadOnlyList<PlayQuestRewardData> GetRewardData(int groupIndex) => [.. rewards[groupIndex]];

    public PlayQuestUnlockData? GetUnlockData(int index) => unlocks.GetValueOrDefault(index);

    public AnimationStatePlayer.ePlayState GetInGameUIStartSetting(eSINGLE_GAME_MODE mode) => panelStates.GetValueOrDefault(mode switch
    {
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_EVENT => ePLAY_QUEST_MODE.EVENT_MODE,
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRI => ePLAY_QUEST_MODE.TRI_MODE,
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEARNING => ePLAY_QUEST_MODE.LEARNING_MODE,
        _ => ePLAY_QUEST_MODE.COUNT,
    }, AnimationStatePlayer.ePlayState.CLOSE);

    /// <summary>Sets the task of the next round, with its missions and special rules. An unknown number clears it.</summary>
    public void SetCurrentPlayQuest(int index, bool isCleared)
    {
        if (GetPlayInfoData(index) is not { } quest)
        {
            ResetCurrentPlayQuest();
            return;
        }
        CurrentPlayQuest = quest;
        RoundMissions.ResetMissionData();
        RoundMissions.AddMissionData(quest.GetMainMissionIndex(isCleared));
        RoundMissions.AddMissionData(quest.subMissionIndex);
        SpecialRules.SetSpecialRule(GetRuleGroups(quest));
    }

    /// <summary>In the easier hours of the week, all stops of the challenge have one rule more.</summary>
    public static IEnumerable<int> GetRuleGroups(PlayQuestInfoData quest) =>
        Dome.GetEvent()?.GetSpecialRuleData() is { } eventRule
            && Dome.GetStageByPlayQuest(quest.questIndex) is not null
            ? [quest.specialRuleIndex, eventRule.groupID] : [quest.specialRuleIndex];

    public void ResetCurrentPlayQuest()
    {
        CurrentPlayQuest = PlayQuestInfoData.NULL;
        RoundMissions.ResetMissionData();
        SpecialRules.ResetSpecialRule();
    }

    /// <summary>Only called for requested rounds, not for a task that is just viewed: another round's data may still be saved.</summary>
    public bool SaveLocalData()
    {
        RoundMissions.SaveLocalData();
        SpecialRules.SaveLocalData();
        return Saves.Save(PLAYQUEST_DATA_KEY, new PlayQuestLocalData { questIndex = CurrentPlayQuest.questIndex });
    }

    /// <summary>The requested round never began, so the data saved for the previous one is restored.</summary>
    public static void RestoreLocalData(eSINGLE_GAME_MODE mode)
    {
        Saves.UndoLastSave(PLAYQUEST_DATA_KEY);
        Saves.UndoLastSave(InGameMissionManager.INGAME_MISSION_DATA_KEY);
        Saves.UndoLastSave(InGameSpecialRuleManager.INGAME_SPECIAL_RULE_DATA_KEY);
        Saves.UndoLastSave(mode switch
        {
            eSINGLE_GAME_MODE.SINGLE_GAME_MODE_EVENT => EventModeManager.EVENTMODE_PLAYING_DATA_KEY,
            eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRI => TriModeManager.TRIMODE_DATA_KEY,
            _ => LearningModeManager.LEARNING_LOCALDATA,
        });
    }

    /// <summary>The player has left the round. Its saved data stays, because the next login may continue the round.</summary>
    public void ResetLocalData()
    {
        if (!HasPlayQuest) return;
        ResetCurrentPlayQuest();
        Fairs.ResetLocalData();
        Dome.ResetLocalData();
    }

    /// <summary>Restores the task of an interrupted round. False if this device has none saved.</summary>
    public bool LoadLocalData()
    {
        if (Saves.Load<PlayQuestLocalData>(PLAYQUEST_DATA_KEY) is not { } saved
            || GetPlayInfoData(saved.questIndex) is not { } quest) return false;
        CurrentPlayQuest = quest;
        Fairs.LoadLocalData();
        Dome.LoadLocalData();
        return RoundMissions.LoadLocalData() && SpecialRules.LoadLocalData();
    }
}
