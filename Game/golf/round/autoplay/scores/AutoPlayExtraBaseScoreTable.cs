namespace Plumefrolic;

/// <summary>
/// How close golfers of one strength come to the pin with the only shot of a play-off: the percentage for each distance band.
/// </summary>
public sealed class AutoPlayExtraBaseScoreTable
{
    [ExcelKey("POW_SECTION")] public ushort pow_section_index;
    [ExcelKey("SCORE")] public ushort[] score_index_array = [];

    /// <summary>Draws a band, from 1.</summary>
    public int GetRandomScoreArrayIndex() => GetBand(RandomSource.Shared.Range(0, 100));

    /// <param name="draw">From 0 to 99.</param>
    public int GetBand(int draw)
    {
        for (int i = 0; i < score_index_array.Length; i++)
            if ((draw -= score_index_array[i]) < 0) return i + 1;
        return score_index_array.Length;
    }
}
