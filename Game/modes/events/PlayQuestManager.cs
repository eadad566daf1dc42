namespace Plumefrolic;

/// <summary>The task of the running round.</summary>
public sealed class PlayQuestManager : Singleton<PlayQuestManager>
{
    public PlayQuestInfoData CurrentPlayQuest { get; set; } = PlayQuestInfoData.NULL;

    public bool HasPlayQuest => CurrentPlayQuest != PlayQuestInfoData.NULL;

    /// <summary>A fair that is played automatically begins anew by itself.</summary>
    public bool HOLD_AUTO_RESTART { get; set; }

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
    public bool LoadLocalData() => false;
}
