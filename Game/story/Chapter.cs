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
    bool IsReceived(int step) => GetClearGoalCount() >= mSymRewardCnt_Array[step];

    /// <returns>The group of the next present, that of the first one when all have come, or -1 if the chapter has none.</returns>
    public int GetRewardByQuestComplete()
    {
        if (mTotalSymbox == 0) return -1;
        int next = Enumerable.Range(0, mTotalSymbox).FirstOrDefault(step => !IsReceived(step));
        return mSymReward_Array[next];
    }

    /// <returns>How many tasks the next present takes in all; 0 when all have come.</returns>
    public int GetNeedCountCurCondition() =>
        CompleteAllQuestReward() ? 0 : mSymRewardCnt_Array[Enumerable.Range(0, mTotalSymbox).First(step => !IsReceived(step))];

    public bool CompleteAllQuestReward() => mTotalSymbox == 0 || IsReceived(mTotalSymbox - 1);
}
