namespace Plumefrolic;

/// <summary>The sets whose pieces may come of combining.</summary>
public sealed class UI_CostumeCombineSet : UIPopupBase
{
    public Q4Text m_ContentsText;
    public Q4Text m_lastTimeText;
    public InfinityScrollView m_List;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        CostumeCombineRule? running = metadata.Get("isEvent", false) ? CCostumeData.Instance.GetCurrentCostumeCombineEvent() : null;
        m_lastTimeText.text = running is null ? "" : ServerClock.GetRemainTimeString(running.endDateTime, eTIME_FORMAT.MODE_COMMON);
        m_List.Show(CCostumeData.Instance.GetCostumeCombineEventItemInfo(metadata.Get("table_idx", 0)) ?? []);
    }
}
