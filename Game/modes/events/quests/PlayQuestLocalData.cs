namespace Plumefrolic;

/// <summary>The task of a round, for one that goes on after the program has ended.</summary>
public sealed class PlayQuestLocalData
{
    /// <summary>0 for none. Only the number is kept: comparing tasks needs the table's own row.</summary>
    public int questIndex;
}
