namespace Plumefrolic;

/// <summary>What a piece is worth when costumes are combined.</summary>
public sealed class CostumeCombinePoint
{
    [ExcelKey("SEASON_ID")] public int season_id;
    [ExcelKey("RANK")] public int rank;
    [ExcelKey("COSTUME_TYPE")] public eCOSTUME_TYPE costume_type;
    [ExcelKey("POINT")] public float point;
}
