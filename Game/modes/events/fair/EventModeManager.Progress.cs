namespace Q4;

/// <content>How far the player has come at each fair, and the game that is played.</content>
public sealed partial class EventModeManager
{
    public const string EVENTMODE_PLAYING_DATA_KEY = "EventModePlayingLocalData";

    readonly Dictionary<int, EVENT_MODE_FULL_INFO> progressByEvent = [];

    /// <summary>The game being played on this device.</summary>
    public EventModePlayingStage LocalStageData { get; private set; } = EventModePlayingStage.NULL;

    int CurrentEventId => FindCurrentRule(eEVENTMODE_MENU_TYPE.STAGE)?.event_id ?? 0;

    public void SetChargedInfo(IEnumerable<EVENT_MODE_TICKET_FULL_INFO> infos)
    {
        foreach (EVENT_MODE_TICKET_FULL_INFO info in infos) EventModeTicketMgr.Instance.SetRemainTicketInfo(info);
    }

    /// <summary>A fair that the server doesn't list hasn't been started.</summary>
    public void SetLastClearStage(IEnumerable<EVENT_MODE_FULL_INFO> infos)
    {
        progressByEvent.Clear();
        foreach (EVENT_MODE_FULL_INFO info in infos) progressByEvent.TryAdd(info.id, info);
    }

    /// <summary>The highest game that is done at the chosen fair; 0 for none.</summary>
    public int GetLastClearStageIndex() => progressByEvent.GetValueOrDefault(CurrentEventId)?.clearedStage ?? 0;

    /// <summary>Whether a task of the selected fair has been finished before.</summary>
    public bool GetClearedStage(int playQuestId) =>
        GetCurStageTableList().FirstOrDefault(stage => stage.play_quest_id == playQuestId) is { } stage
            && stage.stage <= GetLastClearStageIndex();

    /// <summary>Marks the current game as finished, once the server has paid for it.</summary>
    public void SetPlayedStageCleared()
    {
        EventModePlayingStage playingStage = LocalStageData;
        if (!progressByEvent.TryGetValue(playingStage.eventID, out EVENT_MODE_FULL_INFO? info))
            progressByEvent[playingStage.eventID] = info = new EVENT_MODE_FULL_INFO { id = playingStage.eventID };
        info.clearedStage = Math.Max(info.clearedStage, playingStage.stageID);
        Offers.CheckCondition(OPEN_CONDITION_CATEGORY.EVENT_MODE,
            new Metadata { { "EventModeID", playingStage.eventID }, { "StageID", (int)playingStage.stageID } });
    }

    /// <summary>Whether the prize for all games of the selected fair has been collected.</summary>
    public bool RewardCompleted => progressByEvent.GetValueOrDefault(CurrentEventId)?.completed ?? false;

    /// <summary>Whether the prize for all games can be collected.</summary>
    public bool IsRewardReady =>
        !RewardCompleted && GetCurStageTableList() is [.., var lastStage] && GetLastClearStageIndex() >= lastStage.stage;

    public int GetCurrentEventIdForReward() => CurrentEventId;

    public void SetLastReward(int eventId)
    {
        if (progressByEvent.TryGetValue(eventId, out EVENT_MODE_FULL_INFO? info)) info.completed = true;
        Changes.Mark();
    }

    /// <summary>Saves the selected game at the start of its round. False if none is selected.</summary>
    public bool SaveLocalData()
    {
        if (CurrentTable is not { } fair || CurrentStageTable is not { } stage) return false;
        LocalStageData = new EventModePlayingStage { groupID = fair.group_id, eventID = stage.event_id, stageID = (byte)stage.stage };
        return Saves.Save(EVENTMODE_PLAYING_DATA_KEY, LocalStageData);
    }

    /// <summary>Restores the fair of an interrupted round.</summary>
    public bool LoadLocalData()
    {
        if (Saves.Load<EventModePlayingStage>(EVENTMODE_PLAYING_DATA_KEY) is not { } saved
            || GetScheduleTableList.FirstOrDefault(fair => fair.group_id == saved.groupID) is not { } fair) return false;
        LocalStageData = saved;
        SetSelectedTable(fair);
        CurrentStageTable = stages[saved.eventID].FirstOrDefault(stage => stage.stage == saved.stageID);
        return true;
    }

    /// <summary>Whether a round that was cut off belongs to a fair that is over.</summary>
    public bool IsRoundTooLate() => !LoadLocalData() || !IsOpened();

    public void ResetLocalData() => LocalStageData = EventModePlayingStage.NULL;
}
