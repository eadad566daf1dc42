namespace Plumefrolic;

/// <summary>How the player has played in this season and the two before it.</summary>
public sealed class UI_MatchModeRecordInfo : Component
{
    /// <summary>The season before last, the last one and this one, with a bar for each rate of <see cref="eMATCH_RECORD"/>.</summary>
    public Slider[] m_Rates;

    public Q4Text[] m_Percents;

    /// <summary>For each season the number of holes, then the strokes over par per hole.</summary>
    public Q4Text[] m_Counts;

    const int RatesPerSeason = 4, CountsPerSeason = 2;

    public void Init()
    {
        foreach (eMATCH_RECORD_SEAOSN season in Enum.GetValues<eMATCH_RECORD_SEAOSN>())
        {
            IReadOnlyList<float> record = Matches.GetMatchRecord(season) ?? new float[RatesPerSeason + CountsPerSeason];
            int seasonIndex = (int)season;
            for (int rate = 0; rate < RatesPerSeason; rate++)
            {
                m_Rates[seasonIndex * RatesPerSeason + rate].Value = record[rate] / 100f;
                m_Percents[seasonIndex * RatesPerSeason + rate].text = $"{record[rate]:0}%";
            }
            for (int count = 0; count < CountsPerSeason; count++)
                m_Counts[seasonIndex * CountsPerSeason
                    + count].text = CUtil.ConvertProfileValueStyle($"{MathF.Round(record[RatesPerSeason + count], 2):N2}");
        }
    }
}
