namespace Plumefrolic;

/// <summary>The trigger and the texts of a kind of notice.</summary>
public sealed class LocalPushData
{
    [ExcelKey("MODE_TYPE")] public eLOCAL_PUSH_MODE_TYPE mode_type;
    [ExcelKey("GAME_MODE_TYPE")] public eLOCAL_PUSH_GAMEMODE_TYPE game_mode_type;
    [ExcelKey("TRIGGER_TYPE")] public eLOCAL_PUSH_TRIGGER_TYPE trigger_type;

    /// <summary>Whether it is enabled by default.</summary>
    [ExcelKey("DEFAULT")] public bool pushDefault;
    [ExcelKey("TITLE")] public string title = "";
    [ExcelKey("DESC")] public string desc = "";
}
