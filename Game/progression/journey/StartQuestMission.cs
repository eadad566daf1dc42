namespace Plumefrolic;

/// <summary>A mission at a stop of the journey.</summary>
public sealed class StartQuestMission : StartQuestTask
{
    [ExcelKey("GROUP")] public int group;
    [ExcelKey("TITLE")] public string title = "";
    [ExcelKey("TEXT")] public string desc = "";
    [ExcelKey("ICON")] public string icon = "";

    public string Text => CTextData.GetTextFormat(desc, count);
}
