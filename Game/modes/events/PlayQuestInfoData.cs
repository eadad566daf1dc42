namespace Plumefrolic;

/// <summary>A round with a task of its own, as fairs, the weekly challenge and lessons set them.</summary>
public sealed class PlayQuestInfoData
{
    /// <summary>Stands for "no task".</summary>
    public static readonly PlayQuestInfoData NULL = new();

    public int questIndex;
    public uint stageIndex;

    /// <summary>What it costs to play.</summary>
    public int ticketID;
}
