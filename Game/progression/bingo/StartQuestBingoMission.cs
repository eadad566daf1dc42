namespace Q4;

/// <summary>A square of a bingo card. Its ID is the card's number times 100, plus the square's number.</summary>
public sealed class StartQuestBingoMission : StartQuestTask
{
    [ExcelKey("STAGE")] public int stage;
    [ExcelKey("MISSION_TITLE")] public string title = "";
    [ExcelKey("MISSION_DESC")] public string desc = "";
    [ExcelKey("MISSION_ICON")] public string icon = "";

    public int Number => id - 100 * stage;
}
