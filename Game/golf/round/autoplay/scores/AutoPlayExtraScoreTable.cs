namespace Plumefrolic;

/// <summary>A band around the pin, in metres.</summary>
public sealed class AutoPlayExtraScoreTable
{
    [ExcelKey("SCORE")] public ushort score_index;
    [ExcelKey("MIN")] public ushort min_dist;
    [ExcelKey("MAX")] public ushort max_dist;

    public float GetRandomDist() => RandomSource.Shared.Range((float)min_dist, max_dist);
}
