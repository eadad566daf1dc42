namespace Plumefrolic;

/// <summary>Where a menu places a golfer, or the caddie if there is no golfer.</summary>
public sealed class CharacterPosition
{
    [ExcelKey("CHARACTER_TYPE")] public eCHAR_TYPE charType;
    [ExcelKey("MENU_ID")] public eMENU_MODE menuType;
    [ExcelKey("ROTATION")] public float[] rotation = [];
    [ExcelKey("OFFSET_POSITION")] public float[] position = [];
    [ExcelKey("ENEMY_ROTATION")] public float[] otherPlayerRotation = [];
    [ExcelKey("ENEMY_OFFSET_POSITION")] public float[] otherPlayerPosition = [];
}
