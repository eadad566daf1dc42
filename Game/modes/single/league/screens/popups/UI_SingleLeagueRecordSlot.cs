namespace Plumefrolic;

/// <summary>A record of the season: who holds it, and what that brings at the end.</summary>
public sealed class UI_SingleLeagueRecordSlot : Component
{
    public SceneObject m_Mine;
    public Q4Text m_Title;
    public Image m_Face;
    public Q4Text m_Holder;
    public Q4Text m_Record;

    /// <summary>The player's own value, if somebody else holds the record.</summary>
    public Q4Text m_Own;
    public UIPrize m_Reward;

    static SingleModeData LeagueData => League.m_data;

    /// <summary>A record of 0 has no holder, except for the average score, which may be even par.</summary>
    public void Init(SingleLeagueRecordRanking ranking)
    {
        SingleMVPData records = SingleLeagueRecordManager.Instance.LoadedMVPData;
        RecordHolder? holder = records.MVPDic.GetValueOrDefault(ranking.category);
        if (holder is { Value: 0f } && ranking.category != eRECORD_CATEGORY.AVERAGE_SCORE) holder = null;
        m_Mine.Active = holder?.Key == Login.playerID;
        m_Title.TextKey = ranking.title;
        m_Face.Object.Active = holder is not null;
        if (holder is not null) LeagueFaces.Show(holder.Key, m_Face);
        m_Holder.text = holder is null ? CTextData.GetText("LEAGUE_NOBODY")
            : LeagueData.Regular.Players.Find(player => player.userVexaKey == holder.Key)?.TeamName ?? "";
        m_Record.text = holder is null ? "-" : GetValueFormatPerCategory(ranking.category, holder.Value);
        SingleLeagueRankRecord? ownRecord = m_Mine.Active ? null : records.GetRecord(Login.playerID);
        float ownValue = ownRecord?.GetBestRecord(ranking.category) ?? 0f;
        m_Own.text = ownRecord?.Has(ranking.category) == true && (ownValue > 0f || ranking.category == eRECORD_CATEGORY.AVERAGE_SCORE)
            ? CTextData.GetTextFormat("LEAGUE_OWN_RECORD", GetValueFormatPerCategory(ranking.category, ownValue)) : "";
        m_Reward.Show(ranking.rewardType, ranking.rewardID, ranking.rewardCount);
    }

    public static string GetValueFormatPerCategory(eRECORD_CATEGORY category, float value) => category switch
    {
        eRECORD_CATEGORY.AVERAGE_SCORE => $"{value:+0.00;-0.00;0.00}",
        eRECORD_CATEGORY.AVERAGE_NEARPIN => DistanceUnits.GetDistanceString(value, "0.00"),
        eRECORD_CATEGORY.WIN_COUNT or eRECORD_CATEGORY.CHIPIN_COUNT => $"{(int)value}",
        _ => DistanceUnits.GetDistanceString(value, "0.0"),
    };
}
