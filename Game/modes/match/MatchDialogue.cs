namespace Q4;

/// <summary>What two golfers say to each other before a match.</summary>
public sealed class MatchDialogue
{
    [ExcelKey("CHARACTER_1")] public eCHAR_TYPE myCharType;
    [ExcelKey("CHARACTER_2")] public eCHAR_TYPE enemyCharType;
    [ExcelKey("TEXT_1")][TextKey] public string myCharText = "";
    [ExcelKey("TEXT_2")][TextKey] public string enemyCharText = "";
}
