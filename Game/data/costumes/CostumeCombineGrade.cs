namespace Plumefrolic;

/// <summary>The chances for a total of combined points.</summary>
public sealed class CostumeCombineGrade
{
    [ExcelKey("SEASON_ID")] public byte season_id;
    [ExcelKey("RANK_3_RATE")] public float rank_3_rate;
    [ExcelKey("RANK_4_RATE")] public float rank_4_rate;
    [ExcelKey("RANK_5_RATE")] public float rank_5_rate;
    [ExcelKey("POINT")] public float point;
}
