/*
 * Shows the login boards with the counts that the caller passes in, then claims today's prize once
 * the opening animation is over. The counts in the fields stay at their old values until the
 * server answers, and the difference from DailyRewards decides which boards get a stamp. While
 * isClaiming is set, the window refuses to close.
 */
using System.Collections;

namespace Plumefrolic;

/// <summary>The boards of the month and of the current event, without offers. Opening them takes today's prize on both.</summary>
public sealed class UI_Attendance : UIPopupBase
{
    /// <summary>The month comes first.</summary>
    public UITabs titleTab;
    public UI_LoginBoard dailyPopupRoot;
    public UI_LoginBoard eventPopupRoot;

    /// <summary>
    /// The counts as the boards last showed them, so they lag behind DailyRewards during the
    /// request.
    /// </summary>
    int m_loginCount, m_eventLoginCount;
    SecondTicker checkTimer;

    /// <summary>Keeps the window open until today's prizes are taken.</summary>
    bool isClaiming;

    public override void OnEnter(Metadata? metadata)
    {
        m_loginCount = metadata.Get<byte>("loginCount", 0);
        m_eventLoginCount = metadata.Get<byte>("eventLoginCount", 0);
        // Set before ShowBoards, which hands it to both boards.
        isClaiming = DailyRewards.IsDue;
        titleTab.SetVisibleTabs(static tab => tab == 0 ? DailyRewards.GetMonth().Count > 0 : DailyRewards.HasEvent);
        ShowBoards();
        base.OnEnter(metadata);
    }

    void ShowBoards()
    {
        // Without a row that is running now, the board is not filled at all.
        if (FindRow(EVENTMANEGE_TABTYPE.ATTENDANCE) is { } monthRow)
            dailyPopupRoot.Show(monthRow, DailyRewards.GetMonth(), m_loginCount, isClaiming);
        if (DailyRewards.HasEvent && FindRow(EVENTMANEGE_TABTYPE.EVENT_ATTENDANCE) is { } eventRow)
            eventPopupRoot.Show(eventRow, DailyRewards.GetEvent(), m_eventLoginCount, isClaiming);
    }

    static ShopEventData? FindRow(EVENTMANEGE_TABTYPE board) =>
        EventBoard.GetEventDataByTapType(board, isInTime: true).FirstOrDefault();

    public override void OnEnterAnimationFinishCallback(Metadata? metadata)
    {
        base.OnEnterAnimationFinishCallback(metadata);
        if (!isClaiming) return;
        // The count does not include today yet: with 4 days taken, day 5 is pressed.
        dailyPopupRoot.Press(m_loginCount + 1);
        StartRoutine(RequestReward());
    }

    IEnumerator RequestReward()
    {
        // If the answer leaves both counts unchanged, nothing is stamped, but isClaiming is still
        // cleared below so that the window can close.
        yield return Network.GAME_REQ_DAILY_LOGIN_COMPLETE().UntilAnswered();
        (bool hasMonthPrize, bool hasEventPrize) = (DailyRewards.LoginCount != m_loginCount,
            DailyRewards.EventLoginCount != m_eventLoginCount);
        (isClaiming, m_loginCount, m_eventLoginCount) = (false, DailyRewards.LoginCount, DailyRewards.EventLoginCount);
        // The stamps run one after the other, because each needs its own tab in front.
        if (hasMonthPrize) yield return Stamp(0, dailyPopupRoot, m_loginCount);
        if (hasEventPrize) yield return Stamp(1, eventPopupRoot, m_eventLoginCount);
    }

    IEnumerator Stamp(int tab, UI_LoginBoard board, int day)
    {
        // The tab is switched and the boards are redrawn with the new counts first, so that the
        // stamp plays on a visible, current board.
        titleTab.Current = tab;
        ShowBoards();
        yield return board.Stamp(day);
    }

    protected override void OnFrame()
    {
        if (!checkTimer.HasTicked()) return;
        TimeSpan timeLeft = ServerClock.GetRemainTime(ServerClock.GetResetTime(eTIME_RESET_CONTENT.DAILY_LOGIN));
        dailyPopupRoot.ShowTime(timeLeft);
        eventPopupRoot.ShowTime(timeLeft);
    }

    public override void OnClose()
    {
        // A close request during the claim is dropped and not remembered, so the player has to ask
        // again.
        if (!isClaiming) base.OnClose();
    }
}
