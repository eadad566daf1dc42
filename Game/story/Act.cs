namespace Plumefrolic;

/// <summary>One act of the story: a round with something to tell.</summary>
public sealed class Act
{
    /// <summary>Stands for "no act".</summary>
    public static readonly Act NULL = new();

    public uint mID;
    public bool bShowStory;
    public int spendCountLimitIndex;

    /// <summary>What the player is asked to do in it.</summary>
    public List<QuestData> mPlayerQuest = [];
}
