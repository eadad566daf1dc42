namespace Plumefrolic;

/// <summary>The task of the running round.</summary>
public sealed class PlayQuestManager : Singleton<PlayQuestManager>
{
    public PlayQuestInfoData CurrentPlayQuest { get; set; } = PlayQuestInfoData.NULL;

    public bool HasPlayQuest => CurrentPlayQuest != PlayQuestInfoData.NULL;

    /// <summary>Begins the task's round. False without a task.</summary>
    public bool StartIngame(eSINGLE_GAME_MODE mode) => HasPlayQuest && CNetwork.Instance.StartPlayQuest(CurrentPlayQuest.questIndex, mode);

    /// <summary>Finds the task of a round that was cut off. False if this device doesn't know any.</summary>
    public bool LoadLocalData() => false;
}
