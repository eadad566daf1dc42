namespace Plumefrolic;

/// <summary>One level of a lesson.</summary>
public sealed class LearningModeGameTable
{
    public long gameGroup;
    public int level;

    /// <summary>The limits on consumables that hold in its round.</summary>
    public int spendItem;
}
