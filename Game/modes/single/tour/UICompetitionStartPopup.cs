namespace Plumefrolic;

/// <summary>A new tour begins.</summary>
public sealed class UICompetitionStartPopup : UICompetitionNotice
{
    public Q4Text m_leagueStartText;
    public Q4Text m_gradeText;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        DateTime now = ServerClock.GetCurrentTime();
        m_leagueStartText.text =
            CTextData.GetTextFormat("TOUR_CALENDAR", pvString.GetMonth(now.Month), now.Year, Tour.CompetitionInfo.turn);
        m_gradeText.text = UICompetitionUtil.GetGradeTierText(Tour.CompetitionInfo);
    }

    protected override void ContinueMenu(UICompetition menu) => menu.RefreshRanks(UICompetition.STATE.MAIN);
}
