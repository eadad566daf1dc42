/*
 * Presents a finished season from the object that the opener passes under the key "result", with
 * the grade looked up from the ladder points in it.
 */
namespace Plumefrolic;

/// <summary>The result of a clan war season: the clan's grade, and its rewards.</summary>
public sealed class UI_ClanWarSeasonResultPopup : ClanWarResultPopup
{
    public Lettering m_GradeName;
    public Image gradeIcon;
    public Image clanInsideMarkIcon;
    public Image clanOutsideMarkIcon;
    public Q4Text clanNameText;
    public Q4Text m_Rank;
    public Q4Text winLoseDrawText;
    public Q4Text m_Points;
    public UIRect m_RewardScrollView;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        // Without a result, or without a grade for its points, the method ends here and none of
        // the fields below are filled.
        if (metadata?.Get<CLUB_WAR_CLIENT_RESULT_UI_SEASON>("result") is not { } result
            || War.GetGradeTable(result.ladderPoint) is not { } grade) return;
        // The invariant culture keeps the capitals independent of the device's language. Turkish
        // rules, for example, would turn "i" into a dotted capital.
        m_GradeName.Content = $"{CTextData.GetText(grade.m_GradeName).ToUpperInvariant()}!";
        UI_ClanWarGradeCellView.ShowIcon(grade, gradeIcon);
        clanInsideMarkIcon.Object.Active = clanOutsideMarkIcon.Object.Active = result.myClubInfo.clubUniqueId != 0; // it may be dissolved
        UI_ClanUtil.DrawMark(result.myClubInfo.insideMark, result.myClubInfo.outsideMark, clanInsideMarkIcon, clanOutsideMarkIcon);
        clanNameText.text = result.myClubInfo.clubName.Text();
        m_Rank.text = CTextData.GetTextFormat("CLUB_WAR_RANK", result.rank);
        // The order is wins, draws, losses, and the placeholders in the text have to follow it.
        winLoseDrawText.text = CTextData.GetTextFormat("CLUB_WAR_GAME_RECORD", result.win, result.draw, result.lose);
        m_Points.text = CTextData.GetTextFormat("CLUB_WAR_POINTS", result.ladderPoint);
        UI_RewardItem.ShowAll(m_RewardScrollView, result.rewards);
    }
}
