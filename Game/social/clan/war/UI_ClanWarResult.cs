namespace Plumefrolic;

/// <summary>The result of a game in the clan war, with its reward.</summary>
public sealed class UI_ClanWarResult : ClanWarResultPopup
{
    public SceneObject m_Win;
    public SceneObject m_Draw;
    public SceneObject m_Lose;
    public UI_ClanWarSide m_MyClan;
    public UI_ClanWarSide m_OtherClan;
    public Image m_GradeIcon;
    public Q4Text m_GradeName;
    public Q4Text m_ScorePoint;
    public UIRect m_RewardScrollView;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        if (metadata?.Get<CLUB_WAR_CLIENT_RESULT_UI_GAME>("result") is not { } result) return;
        (int mine, int theirs) = (result.myClubScore, result.opponentClubScore);
        (m_Win.Active, m_Draw.Active, m_Lose.Active) = (mine > theirs, mine == theirs, mine < theirs);
        m_MyClan.Set(result.myClubInfo, mine);
        m_OtherClan.Set(result.opponentClubInfo, theirs);
        if (War.GetGradeTable(result.curLadderPoint) is { } grade)
        {
            UI_ClanWarGradeCellView.ShowIcon(grade, m_GradeIcon);
            m_GradeName.TextKey = grade.m_GradeName;
        }
        int change = result.curLadderPoint - result.prevLadderPoint;
        m_ScorePoint.text =
            CTextData.GetTextFormat(change == 0 ? "CLUB_WAR_POINTS" : change > 0 ? "CLUB_WAR_POINT_UP" : "CLUB_WAR_POINT_DN",
                result.curLadderPoint, Math.Abs(change));
        UI_RewardItem.ShowAll(m_RewardScrollView, result.rewards);
    }
}
