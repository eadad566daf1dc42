namespace Plumefrolic;

/// <summary>Which stage of a fair is played.</summary>
public sealed class EventModePlayingStage
{
    /// <summary>Stands for "none".</summary>
    public static readonly EventModePlayingStage NULL = new();

    public int groupID;
    public int eventID;
    public byte stageID;
}
