namespace Q4;

/// <summary>A kind of game, and the tasks that belong to it.</summary>
public sealed class Mode
{
    /// <summary>Stands for a mode that doesn't exist.</summary>
    public static readonly Mode NULL = new() { mName = "NULL", mMode = GAME_MODE.MAX };

    [ExcelKey("ACTIVE")] public bool mActive;
    [ExcelKey("NAME")] public string mName = "";
    [ExcelKey("ICON")] public string mIcon = "";
    [ExcelKey("TYPE")] public GAME_MODE mMode;

    public List<QuestData> mQuest = [];
}
