namespace Plumefrolic;

/// <summary>What a range of places in a round earns.</summary>
public sealed class SingleLeagueRankPoint
{
    [ExcelKey("RANK_POINT_INDEX")] public uint rank_point_index;
    [ExcelKey("MIN")] public uint min;
    [ExcelKey("MAX")] public uint max;
    [ExcelKey("POINT_COUNT")] public uint point_count;
}
