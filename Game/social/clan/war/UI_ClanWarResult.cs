namespace Plumefrolic;

/// <summary>A game of the war is over, and this is what it has brought.</summary>
public sealed class UI_ClanWarResult : UIPopupBase
{
    public SceneObject m_Win;
    public SceneObject m_Draw;
    public SceneObject m_Lose;
    public UI_ClanWarSide m_MyClan;
    public UI_ClanWarSide m_OtherClan;
    public Q4Text m_Coins;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        if (metadata?.Get<CLUB_WAR_CLIENT_RESULT_UI_GAME>("result") is not { } result) return;
        (int mine, int theirs) = (result.myClubScore, result.opponentClubScore);
        (m_Win.Active, m_Draw.Active, m_Lose.Active) = (mine > theirs, mine == theirs, mine < theirs);
        m_MyClan.Set(result.myClubInfo, mine);
        m_OtherClan.Set(result.opponentClubInfo, theirs);
        m_Coins.text = $"+{result.rewards.Sum(static reward => reward.itemCount)}";
    }
}
