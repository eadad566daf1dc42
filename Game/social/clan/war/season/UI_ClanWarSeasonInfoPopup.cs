/*
 * Fills the ranking, the clan's own games and the grades once, when the popup opens, from data
 * that War already holds. Only the remaining time is updated later: OnFrame asks the ticker and
 * calls ShowTime after a tick. OnEnter also calls ShowTime, so that the time is there before the
 * first tick.
 */
namespace Plumefrolic;

/// <summary>The current state of the season: all clans, the clan's own games, and the grades.</summary>
public sealed class UI_ClanWarSeasonInfoPopup : UIPopupBase
{
    public SceneObject m_RemainTimeObject;
    public Q4Text m_RemainTime;
    public InfinityScrollView m_SeasonRankingScrollController;
    public SceneObject m_MyRankingObject;
    public UI_ClanWarSeasonRankingCellView m_MyRankingCellView;
    public SceneObject m_EmptyRankingObject;
    public InfinityScrollView m_SeasonRecordScrollController;
    public SceneObject m_EmptyRecordObject;
    public UI_ClanWarGradeCellView[] m_Grades = [];

    SecondTicker ticker;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_SeasonRankingScrollController.Show(War.RankingList, static entry => entry.clubInfo.clubUniqueId == Clans.MyClanUniqueId);
        m_EmptyRankingObject.Active = War.RankingList.Count == 0;
        // The clan's own row is hidden together with an empty ranking. It is filled in either
        // case.
        m_MyRankingObject.Active = !m_EmptyRankingObject.Active;
        m_MyRankingCellView.SetRank(War.MyClanRanking);
        m_SeasonRecordScrollController.Show(War.SeasonRecordInfos);
        m_EmptyRecordObject.Active = War.SeasonRecordInfos.Count == 0;
        for (int i = 0; i < m_Grades.Length; i++)
        {
            // Cells without a grade are hidden: with 6 cells and 5 grades, the last one is
            // switched off. Grades beyond the number of cells aren't shown.
            m_Grades[i].Object.Active = i < War.Grades.Count;
            if (i < War.Grades.Count) m_Grades[i].Refresh(War.Grades[i]);
        }
        ShowTime();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (ticker.HasTicked()) ShowTime();
    }

    /// <summary>Shows the time until the next game, which is hidden between two seasons.</summary>
    void ShowTime()
    {
        // The pattern also fails if ClanUIInfo is null, so the text below is set only when there
        // is a schedule to read.
        m_RemainTimeObject.Active = War.ClanUIInfo is { scheduleInfo.scheduleInfo.seasonPeriod: eCLUB_WAR_SEASON_PERIOD.OPEN };
        if (m_RemainTimeObject.Active)
            m_RemainTime.text = ServerClock.GetRemainTimeString(War.ClanUIInfo!.scheduleInfo.nextPlayEventTime, eTIME_FORMAT.MODE_COMMON);
    }
}
