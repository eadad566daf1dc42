namespace Plumefrolic;

/// <summary>Where a menu puts a golfer or, without one, the caddie.</summary>
public sealed class CharacterPosition
{
    [ExcelKey("CHARACTER_TYPE")] public eCHAR_TYPE charType;
    [ExcelKey("MENU_ID")] public eMENU_MODE menuType;
    [ExcelKey("ROTATION")] public float[] rotation = [];
    [ExcelKey("OFFSET_POSITION")] public float[] position = [];
    [ExcelKey("ENEMY_ROTATION")] public float[] otherPlayerRotation = [];
    [ExcelKey("ENEMY_OFFSET_POSITION")] public float[] otherPlayerPosition = [];
}
