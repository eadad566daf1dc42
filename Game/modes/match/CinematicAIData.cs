namespace Q4;

/// <summary>The opponent in a player's first match, with costume.</summary>
public sealed class CinematicAIData
{
    [ExcelKey("USER_CHARACTER")] public eCHAR_TYPE myCharType;
    [ExcelKey("AI_CHARACTER")] public eCHAR_TYPE enemyCharType;
    [ExcelKey("AI_HAIR")] public int enemyHairId;
    [ExcelKey("AI_CLOTHES")] public int enemyClothesId;
    [ExcelKey("AI_FACE")] public int enemyFaceId;
    [ExcelKey("AI_BAG")] public int enemyBagId;
}
