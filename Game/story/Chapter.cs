namespace Plumefrolic;

/// <summary>A chapter of the story. Its acts are rounds, and what is done in them brings its presents.</summary>
public sealed class Chapter
{
    /// <summary>Stands for "no chapter".</summary>
    public static readonly Chapter NULL = new();

    const uint ChaptersOfPart = 100;

    [ExcelKey("ID")] public uint mID;

    /// <summary>Text keys.</summary>
    [ExcelKey("NAME")] public string m_ChapterName = "";
    [ExcelKey("DESC")] public string m_ChapterDesc = "";

    [ExcelKey("OPEN_IMG")] public string mWorldImage = "";

    /// <summary>How many presents its tasks bring, one after the other.</summary>
    [ExcelKey("TOTAL_SYMBOX")] public int mTotalSymbox;

    /// <summary>The group that each of them is drawn from, and how many tasks it takes.</summary>
    [ExcelKey("SYM_RWD")] public int[] mSymReward_Array = [];
    [ExcelKey("SYM_CNT")] public int[] mSymRewardCnt_Array = [];

    public readonly List<Act> mlstAct = [];

    /// <summary>As players count them.</summary>
    public int Number => (int)(mID % ChaptersOfPart);

    /// <summary>The round of the chapter.</summary>
    public Act Round => mlstAct.FirstOrDefault(Act.NULL);

    /// <summary>Its round has been played to the end.</summary>
    public bool IsTold => mlstAct.Count > 0 && mlstAct.TrueForAll(static act => act.IsTold);

    public int GetGoalCount() => mlstAct.Sum(static act => act.GetGoalCount());

    public int GetClearGoalCount() => mlstAct.Sum(static act => act.GetClearCount());

    /// <summary>The presents come by letter as soon as they are earned, so that the tasks tell which have come.</summary>
    /// <returns>Which of them is next; -1 when all have come.</returns>
    int NextPresent => Enumerable.Range(0, mTotalSymbox).FirstOrDefault(step => GetClearGoalCount() < mSymRewardCnt_Array[step], -1);

    /// <returns>The group of the next present, that of the first one when all have come, or -1 if the chapter has none.</returns>
    public int GetRewardByQuestComplete() => mTotalSymbox == 0 ? -1 : mSymReward_Array[Math.Max(NextPresent, 0)];

    /// <returns>How many tasks the next present takes in all; 0 when all have come.</returns>
    public int GetNeedCountCurCondition() => NextPresent is >= 0 and var next ? mSymRewardCnt_Array[next] : 0;

    public bool CompleteAllQuestReward() => NextPresent < 0;
}
