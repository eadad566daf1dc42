namespace Q4;

/// <summary>The place and look of the item box in a game mode.</summary>
public sealed class FieldItem
{
    [ExcelKey("ID")] public int id;
    [ExcelKey("MODE")] public SETITEM_GAMEMODE mode;
    [ExcelKey("CHANCE_BASICS")] public int chance_basics;
    [ExcelKey("CHANCE_LUCK")] public int chance_luck;

    /// <summary>The weights for a place near the skill box and for one near the cup.</summary>
    [ExcelKey("FIELD_APPEAR")] public int field_appear;
    [ExcelKey("GREEN_APPEAR")] public int green_appear;
    [ExcelKey("REWARD_TYPE")] public eITEM_TYPE reward_type;
    [ExcelKey("REWARD_ID")] public int reward_id;
    [ExcelKey("RESOURCE")] public string resource = "";
}
