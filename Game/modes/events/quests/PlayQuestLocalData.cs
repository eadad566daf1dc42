namespace Plumefrolic;

/// <summary>The task of a round, saved so that the round can continue after a restart.</summary>
public sealed class PlayQuestLocalData
{
    /// <summary>0 for none. Only the number is saved, because tasks are compared by the table's row.</summary>
    public int questIndex;
}
