namespace Plumefrolic.Server;

/// <summary>The daily login rewards of a monthly board and, during an event, of an additional one.</summary>
sealed class LoginBoards(Mailbox mails, TimeProvider clock)
{
    const string Reset = "DAILY_LOGIN";

    readonly Dictionary<(int Month, int Day), Payment> monthlyPrizes = TableRow.Read("DAILYLOGIN_REWARD")
        .Where(static row => row.Int("EVENT_OFF") == 0)
        .ToDictionary(static row => (row.Int("MONTH_ID"), row.Int("DAY_COUNT")), static row => Prices.Reward(row, "REWARD_COUNT"));

    readonly Dictionary<(int Event, int Day), Payment> eventPrizes = TableRow.Read("EVENTLOGIN_REWARD")
        .ToDictionary(static row => (row.Int("EVENT_ID"), row.Int("DAY_COUNT")), static row => Prices.Reward(row, "REWARD_COUNT"));

    readonly EventCalendar calendar = new(Reset, clock);

    DateTime Today => ResetTimes.GetDay(Reset, clock.Now);

    int CurrentEvent => calendar.Running?.Id ?? 0;

    /// <summary>
    /// Returns the current counts. A new month starts at 0. A new event continues a row of days that the last one left unfinished.
    /// </summary>
    LoginBoardSheet GetSheet(Account account)
    {
        LoginBoardSheet stored = account.Get<LoginBoardSheet>();
        DateTime last = ResetTimes.GetDay(Reset, stored.Last);
        bool isFull = !eventPrizes.ContainsKey((stored.Event, stored.EventDays + 1));
        return new LoginBoardSheet
        {
            Last = stored.Last, Before = stored.Before, Days = (last.Year, last.Month) == (Today.Year, Today.Month) ? stored.Days : 0,
            Event = CurrentEvent, EventDays = isFull && stored.Event != CurrentEvent ? 0 : stored.EventDays,
        };
    }

    public void GetInfo(Player player, sGAME_REQ_DAILY_LOGIN_INFO request, sGAME_ANS_DAILY_LOGIN_INFO answer)
    {
        LoginBoardSheet sheet = GetSheet(player.Account);
        (answer.dailyLoginCount, answer.dailyLoginEventCount, answer.lastDailyLoginTime) =
            ((byte)sheet.Days, (byte)sheet.EventDays, sheet.LastRewardBefore(clock.Now).DBTIMESTAMP());
    }

    /// <summary>Pays once a day, whatever the client has counted. A clock that is set back doesn't repeat the day.</summary>
    public void Reward(Player player, sGAME_REQ_DAILY_LOGIN_COMPLETE request, sGAME_ANS_DAILY_LOGIN_COMPLETE answer)
    {
        LoginBoardSheet sheet = GetSheet(player.Account);
        sheet.MarkClaimed(clock.Now);
        if (monthlyPrizes.TryGetValue((Today.Month, sheet.Days + 1), out Payment prize))
        {
            sheet.Days++;
            mails.Post(player, eMAIL_CONTENT_ID.MAIL_CONTENT_DAILY_LOGIN, prize);
        }
        if (eventPrizes.TryGetValue((sheet.Event, sheet.EventDays + 1), out prize))
        {
            sheet.EventDays++;
            mails.Post(player, eMAIL_CONTENT_ID.MAIL_CONTENT_DAILY_LOGIN_EVENT, prize);
        }
        player.Account.All<LoginBoardSheet>().Put(0, sheet);
        (answer.dailyLoginCount, answer.dailyLoginEventCount, answer.lastDailyLoginTime) =
            ((byte)sheet.Days, (byte)sheet.EventDays, sheet.LastRewardBefore(clock.Now).DBTIMESTAMP());
    }
}
