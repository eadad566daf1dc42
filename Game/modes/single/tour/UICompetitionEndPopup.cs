namespace Plumefrolic;

/// <summary>A tour is over, and these were its best.</summary>
public sealed class UICompetitionEndPopup : UICompetitionNotice
{
    public Q4Text[] m_rankerNameList;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        IReadOnlyList<CCompetitionRankInfo> ranks = Tour.GetCompetitionRankList();
        for (int i = 0; i < m_rankerNameList.Length; i++) m_rankerNameList[i].text = ranks.Count >= m_rankerNameList.Length ? ranks[i].teamName.Text() : "";
    }

    protected override void GoOn(UICompetition menu) => menu.SetState(UICompetition.STATE.FINAL);
}
