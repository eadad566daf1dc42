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

    public readonly List<Act> mlstAct = [];

    /// <summary>As players count them.</summary>
    public int Number => (int)(mID % ChaptersOfPart);

    /// <summary>The round of the chapter.</summary>
    public Act Round => mlstAct.FirstOrDefault(Act.NULL);

    /// <summary>Its round has been played to the end.</summary>
    public bool IsTold => mlstAct.Count > 0 && mlstAct.TrueForAll(static act => act.IsTold);

    public int GetGoalCount() => mlstAct.Sum(static act => act.GetGoalCount());

    public int GetClearGoalCount() => mlstAct.Sum(static act => act.GetClearCount());
}
