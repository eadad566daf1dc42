namespace Plumefrolic;

/// <summary>One of the two clans in a game.</summary>
public sealed class UI_ClanWarSide : Component
{
    public Q4Text clanNameText;
    public Image insideMarkImg;
    public Image outsideMarkImg;
    public Lettering clanSiegeText;
    [Optional] public Q4Text? clanAttendText;

    public void Set(CLUB_WAR_CLUB_BASIC clan, int score, CLUB_WAR_SUMMARY_CLUB? playCounts = null)
    {
        clanNameText.text = clan.clubName.Text();
        insideMarkImg.Object.Active = outsideMarkImg.Object.Active = clan.clubUniqueId != 0; // the clan may have been dissolved since
        UI_ClanUtil.DrawMark(clan.insideMark, clan.outsideMark, insideMarkImg, outsideMarkImg);
        clanSiegeText.Content = $"{score}";
        if (playCounts is not null)
            clanAttendText?.text = CTextData.GetTextFormat("CLUB_WAR_PLAYS_LEFT", playCounts.remainCount, playCounts.totalCount);
    }
}
