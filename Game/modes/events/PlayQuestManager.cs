namespace Plumefrolic;

/// <summary>The task of the running round.</summary>
public sealed class PlayQuestManager : Singleton<PlayQuestManager>
{
    public PlayQuestInfoData CurrentPlayQuest { get; set; } = PlayQuestInfoData.NULL;

    public bool HasPlayQuest => CurrentPlayQuest != PlayQuestInfoData.NULL;
}
