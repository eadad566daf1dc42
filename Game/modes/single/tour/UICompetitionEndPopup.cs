namespace Plumefrolic;

/// <summary>A tour is over, and these were its best.</summary>
public sealed class UICompetitionEndPopup : UICompetitionNotice
{
    public Q4Text[] m_rankerNameList;
    public Image[] m_rankerProfileImgList;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        IReadOnlyList<CCompetitionRankInfo> ranks = Tour.GetCompetitionRankList();
        for (int i = 0; i < m_rankerNameList.Length; i++)
        {
            CCompetitionRankInfo? ranker = ranks.Count >= m_rankerNameList.Length ? ranks[i] : null;
            m_rankerNameList[i].text = ranker?.teamName.Text() ?? "";
            m_rankerProfileImgList[i].Object.Active = ranker is { charCnt: > 0 };
            if (ranker is { charCnt: > 0 }) UIUtil.ShowGolferIcon((eCHAR_TYPE)ranker.charDeck[0], m_rankerProfileImgList[i]);
        }
    }

    protected override void ContinueMenu(UICompetition menu) => menu.SetState(UICompetition.STATE.FINAL);
}
