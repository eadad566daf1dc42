namespace Plumefrolic;

/// <summary>A chapter of the story. Its acts are rounds, and their tasks earn presents.</summary>
public sealed class Chapter
{
    /// <summary>Stands for "no chapter".</summary>
    public static readonly Chapter NULL = new();

    const uint ChaptersPerPart = 100;

    [ExcelKey("ID")] public uint mID;

    /// <summary>Text keys.</summary>
    [ExcelKey("NAME")] public string m_ChapterName = "";
    [ExcelKey("DESC")] public string m_ChapterDesc = "";

    [ExcelKey("OPEN_IMG")] public string mWorldImage = "";

    /// <summary>The number of presents for its tasks.</summary>
    [ExcelKey("TOTAL_SYMBOX")] public int mTotalSymbox;

    /// <summary>The group from which each present is drawn, and the number of tasks that it needs.</summary>
    [ExcelKey("SYM_RWD")] public int[] mSymReward_Array = [];
    [ExcelKey("SYM_CNT")] public int[] mSymRewardCnt_Array = [];

    public readonly List<Act> mlstAct = [];

    /// <summary>The number that players see.</summary>
    public int Number => (int)(mID % ChaptersPerPart);

    /// <summary>The round of the chapter.</summary>
    public Act MainAct => mlstAct.FirstOrDefault(Act.NULL);

    /// <summary>Whether its rounds have been played to the end.</summary>
    public bool IsCompleted => mlstAct.Count > 0 && mlstAct.TrueForAll(static act => act.IsCompleted);

    public int GetGoalCount() => mlstAct.Sum(static act => act.GetGoalCount());

    public int GetClearGoalCount() => mlstAct.Sum(static act => act.GetClearCount());

    /// <summary>
    /// The next present. Presents arrive by mail as soon as they are earned, so the number of completed tasks tells which ones have
    /// arrived.
    /// </summary>
    /// <returns>The index; -1 if all have arrived.</returns>
    int NextRewardStep => Enumerable.Range(0, mTotalSymbox).FirstOrDefault(step => GetClearGoalCount() < mSymRewardCnt_Array[step], -1);

    /// <returns>The group of the next present; that of the first one if all have arrived, or -1 if the chapter has none.</returns>
    public int GetRewardByQuestComplete() => mTotalSymbox == 0 ? -1 : mSymReward_Array[Math.Max(NextRewardStep, 0)];

    /// <returns>The total number of tasks for the next present; 0 if all have arrived.</returns>
    public int GetNeedCountCurCondition() => NextRewardStep is >= 0 and var next ? mSymRewardCnt_Array[next] : 0;

    public bool CompleteAllQuestReward() => NextRewardStep < 0;
}
