namespace Plumefrolic;

/// <summary>The percentage for each score of a golfer, starting with an albatross.</summary>
public sealed class BaseScoreTable
{
    /// <summary>Stands for no score.</summary>
    public const sbyte None = 127;

    const int Albatross = -3;

    [ExcelKey("INDEX")] public ushort m_index;
    [ExcelKey("SCORE")] public ushort[] m_scoreRandomRatios = [];

    /// <summary>Draws a score relative to par.</summary>
    public sbyte GetRandomScore(RandomSource? random = null) => GetScore((random ?? RandomSource.Shared).Range(0, 100));

    /// <param name="draw">From 0 to 99.</param>
    public sbyte GetScore(int draw)
    {
        for (int i = 0; i < m_scoreRandomRatios.Length; i++)
            if ((draw -= m_scoreRandomRatios[i]) < 0) return (sbyte)(i + Albatross);
        return None;
    }

    public float Average => m_scoreRandomRatios.Select(static (ratio, i) => ratio * (i + Albatross)).Sum()
        / (float)Math.Max(m_scoreRandomRatios.Sum(static ratio => ratio), 1);
}
