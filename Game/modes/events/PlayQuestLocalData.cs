namespace Plumefrolic;

/// <summary>Which task is played, for a round that is cut off.</summary>
public sealed class PlayQuestLocalData
{
    public int questIndex;
}
