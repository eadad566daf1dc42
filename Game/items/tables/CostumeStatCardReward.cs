namespace Q4;

/// <summary>How many stat cards a costume of a rank brings back.</summary>
public sealed class CostumeStatCardReward
{
    [ExcelKey("RANK")] public byte rank;
    [ExcelKey("RETURN_CARD")] public int returnCardCnt;
}
