namespace Q4;

/// <summary>A square of a bingo card. Its id is a hundred for each card, and the number on it.</summary>
public sealed class StartQuestBingoMission : StartQuestTask
{
    [ExcelKey("STAGE")] public int stage;
    [ExcelKey("MISSION_TITLE")] public string title = "";
    [ExcelKey("MISSION_DESC")] public string desc = "";
    [ExcelKey("MISSION_ICON")] public string icon = "";

    public int Number => id - 100 * stage;
}
