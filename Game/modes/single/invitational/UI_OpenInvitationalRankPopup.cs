namespace Plumefrolic;

/// <summary>All places of the open invitational that are listed, and the player's own below them.</summary>
public sealed class UI_OpenInvitationalRankPopup : UIPopupBase
{
    public Q4Text m_titleText;
    public InfinityScrollView m_loopScrollRect;
    public UI_OpenInvitationalRankSlot m_myRankSlot;

    /// <summary>Jump to the ends of the list. Hidden while the end is visible.</summary>
    public Q4Button m_rankFirstObj;
    public Q4Button m_rankFinalObj;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_titleText.text = Invitational.GetRule() is { } rule ? CTextData.GetText(rule.groupText) : "-";
        m_loopScrollRect.Show(Invitational.RankInfoList, static entry => entry.IsMyPlayer);
        m_myRankSlot.SetUI(OpenInvitationalRankInfo.CreateForPlayer(Invitational.MyRank, Invitational.MainInfo));
    }

    protected override void OnFrame()
    {
        m_rankFirstObj.Interactable = m_loopScrollRect.ScrollPosition > 0f;
        m_rankFinalObj.Interactable = m_loopScrollRect.ScrollPosition < m_loopScrollRect.Scroll.Range.Y;
    }

    public void OnTouchRankFirst() => m_loopScrollRect.MoveIndex(0, lerp: true);

    public void OnTouchRankFinal() => m_loopScrollRect.MoveIndex(m_loopScrollRect.MaxIndex, lerp: true);
}
