namespace Plumefrolic;

/// <summary>What a kind of notice says.</summary>
public sealed class LocalPushData
{
    [ExcelKey("MODE_TYPE")] public eLOCAL_PUSH_MODE_TYPE mode_type;
    [ExcelKey("GAME_MODE_TYPE")] public eLOCAL_PUSH_GAMEMODE_TYPE game_mode_type;
    [ExcelKey("TRIGGER_TYPE")] public eLOCAL_PUSH_TRIGGER_TYPE trigger_type;

    /// <summary>Whether it comes until the player decides.</summary>
    [ExcelKey("DEFAULT")] public bool pushDefault;
    [ExcelKey("TITLE")] public string title = "";
    [ExcelKey("DESC")] public string desc = "";
}
