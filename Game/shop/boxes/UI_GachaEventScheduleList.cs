namespace Plumefrolic;

/// <summary>The days of an event, and what boxes contain more of during it.</summary>
public sealed class UI_GachaEventScheduleList : InfinityCell<GachaEventDays>
{
    public Image m_ImageIcon;
    public Q4Text m_TextTilte;
    public Q4Text m_TextDesc;
    public Q4Text m_TextLeftTime;
    public Q4Text m_TextPeriod;
    public UI_RewardItem[] m_Items;

    GachaEventDays days;
    SecondTicker ticker;

    protected override void Show(GachaEventDays eventDays)
    {
        days = eventDays;
        CGachaEventData entry = days.Event;
        UIUtil.ShowPicture(entry.m_eventIcon, m_ImageIcon);
        (m_TextTilte.TextKey, m_TextDesc.TextKey) = (entry.m_eventTitle, entry.m_eventDesc);
        ShowTimeLeft();
        m_TextPeriod.text = $"{days.Start:yyyy.M.d} ~ {days.End:yyyy.M.d}";
        List<ItemData> items = [.. Gacha.GetGachaEventItemGruop(entry.m_eventItemGroup)
            // one golfer's clothes represent those of all golfers
            .Where(static set => set.Golfer == eCHAR_TYPE.NONE || set.Golfer == Golfers.m_leaderCharacter)
            .SelectMany(static set => set.Pieces)];
        for (int i = 0; i < m_Items.Length; i++)
        {
            m_Items[i].Object.Active = i < items.Count;
            if (i < items.Count) m_Items[i].SetReward(entry.m_gachaType, items[i].table_idx, 1);
        }
    }

    protected override void OnFrame()
    {
        if (ticker.HasTicked()) ShowTimeLeft();
    }

    void ShowTimeLeft() =>
        m_TextLeftTime.text = days.End <= ServerClock.GetCurrentTime() ? CTextData.GetText("BOX_DAYS_OVER")
            : days.Start <= ServerClock.GetCurrentTime() ? ServerClock.GetRemainTimeString(days.End, eTIME_FORMAT.MODE_COMMON)
            : CTextData.GetTextFormat("BOX_DAYS_IN", ServerClock.GetRemainTimeString(days.Start, eTIME_FORMAT.BUY_REMAIN));
}
