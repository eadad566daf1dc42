/*
 * Redraws the icon, the count and the waiting time when enabled and then on each tick.
 * EventModeTicketMgr calculates the count on request, so the display advances without a new server
 * message.
 */
namespace Plumefrolic;

/// <summary>Counts the tickets of the chosen fair, and shows the time until the next one arrives.</summary>
public sealed class UI_EventTicketCash : Component
{
    public Image m_Icon;
    public Q4Text m_Value;
    public Q4Text m_ChangeTime;

    SecondTicker ticker;

    static EventModeTicketMgr Tickets => EventModeTicketMgr.Instance;

    protected override void OnEnabled() => Refresh();

    public void Refresh()
    {
        int id = Tickets.TicketInfo?.id ?? 0;
        UIUtil.ShowItemIcon(eITEM_TYPE.EVENT_TICKET, id, m_Icon);
        m_Value.text = $"{Tickets.GetCurTicketCount():N0}/{Tickets.GetCurMaxTicketCount()}";
        // No time is shown at the maximum. An id without a ticket row also counts as full, since
        // its count and maximum are both 0.
        m_ChangeTime.text = Tickets.IsFullCount(id) ? ""
            : CTextData.GetTextFormat("FAIR_NEXT_TICKET",
                TimeManager.GetRemainTimeString(Tickets.GetRemainTime(id), eTIME_FORMAT.TYPE_COLON));
    }

    protected override void OnFrame()
    {
        if (!ticker.HasTicked()) return;
        Refresh();
    }
}
