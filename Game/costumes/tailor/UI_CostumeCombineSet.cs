namespace Plumefrolic;

/// <summary>The sets whose pieces can be the result of combining clothes.</summary>
public sealed class UI_CostumeCombineSet : UIPopupBase
{
    public Q4Text m_TitleText;
    public Q4Text m_ContentsText;
    public Q4Text m_lastTimeText;
    public InfinityScrollView m_List;

    CostumeCombineRule? currentEvent;
    SecondTicker ticker;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        currentEvent = metadata.Get("isEvent", false) ? Costumes.GetCurrentCostumeCombineEvent() : null;
        (m_TitleText.TextKey, m_ContentsText.TextKey) = currentEvent is null ? ("COSTUME_COMBINE_POPUP_TITLE", "COSTUME_COMBINE_POPUP_DESC")
            : ("COSTUME_COMBINE_EVENT_TITLE", "COSTUME_COMBINE_EVENT_DESC");
        ShowTime();
        m_List.Show(Costumes.GetCostumeCombineEventItemInfo(metadata.Get("table_idx", 0)) ?? []);
    }

    void ShowTime() =>
        m_lastTimeText.text = currentEvent is null ? ""
        : ServerClock.GetRemainTimeString(currentEvent.endDateTime, eTIME_FORMAT.BUY_REMAIN);

    public void OnClickFabrics() => UIWindowManager.Instance?.ShowCostumeMaterialInfo();

    protected override void OnFrame()
    {
        if (!ticker.HasTicked()) return;
        if (currentEvent is not null && currentEvent.endDateTime <= ServerClock.GetCurrentTime()) OnClose();
        else ShowTime();
    }
}
