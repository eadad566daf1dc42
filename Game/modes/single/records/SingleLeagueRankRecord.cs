namespace Q4;

/// <summary>A player's statistics in a season of the league.</summary>
public sealed class SingleLeagueRankRecord
{
    public List<float> shotPerHole { get; set; } = [];

    public int mostVictory { get; set; }

    public List<float> nearpinPerOngreen { get; set; } = [];

    public int mostChipIn { get; set; }

    public float longestChipIn { get; set; }

    public float longestPutting { get; set; }

    public void Add(eRECORD_CATEGORY category, float value)
    {
        switch (category)
        {
            case eRECORD_CATEGORY.AVERAGE_SCORE: shotPerHole.Add(value); break;
            case eRECORD_CATEGORY.AVERAGE_NEARPIN: nearpinPerOngreen.Add(value); break;
            case eRECORD_CATEGORY.WIN_COUNT: mostVictory += (int)MathF.Round(value); break;
            case eRECORD_CATEGORY.CHIPIN_COUNT: mostChipIn += (int)MathF.Round(value); break;
            case eRECORD_CATEGORY.CHIPIN_DISTANCE: longestChipIn = MathF.Max(longestChipIn, value); break;
            case eRECORD_CATEGORY.PUTTING_DISTANCE: longestPutting = MathF.Max(longestPutting, value); break;
        }
    }

    /// <summary>An average without any values would be 0, the best possible record.</summary>
    public bool Has(eRECORD_CATEGORY category) => category switch
    {
        eRECORD_CATEGORY.AVERAGE_SCORE => shotPerHole.Count > 0,
        eRECORD_CATEGORY.AVERAGE_NEARPIN => nearpinPerOngreen.Count > 0,
        _ => true,
    };

    public float GetBestRecord(eRECORD_CATEGORY category) => category switch
    {
        eRECORD_CATEGORY.AVERAGE_SCORE => Average(shotPerHole),
        eRECORD_CATEGORY.AVERAGE_NEARPIN => Average(nearpinPerOngreen),
        eRECORD_CATEGORY.WIN_COUNT => mostVictory,
        eRECORD_CATEGORY.CHIPIN_COUNT => mostChipIn,
        eRECORD_CATEGORY.CHIPIN_DISTANCE => longestChipIn,
        eRECORD_CATEGORY.PUTTING_DISTANCE => longestPutting,
        _ => 0f,
    };

    /// <summary>To three decimals.</summary>
    static float Average(List<float> values) => values.Count == 0 ? 0f : MathF.Truncate(values.Average() * 1000f) / 1000f;
}
