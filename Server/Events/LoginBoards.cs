namespace Plumefrolic.Server;

/// <summary>
/// A prize for every day on which the player comes by: on the board of the month, and on that of an event while one runs.
/// </summary>
sealed class LoginBoards(Mailbox mails, TimeProvider clock)
{
    const string Reset = "DAILY_LOGIN";

    readonly Dictionary<(int Month, int Day), Payment> months = TableRow.Read("DAILYLOGIN_REWARD")
        .Where(static row => row.Int("EVENT_OFF") == 0)
        .ToDictionary(static row => (row.Int("MONTH_ID"), row.Int("DAY_COUNT")), static row => Prices.Reward(row, "REWARD_COUNT"));

    readonly Dictionary<(int Event, int Day), Payment> events = TableRow.Read("EVENTLOGIN_REWARD")
        .ToDictionary(static row => (row.Int("EVENT_ID"), row.Int("DAY_COUNT")), static row => Prices.Reward(row, "REWARD_COUNT"));

    readonly EventCalendar calendar = new(Reset, clock);

    DateTime Today => ResetTimes.DayOf(Reset, clock.Now);

    int CurrentEvent => calendar.Running?.Id ?? 0;

    /// <summary>A new month has a new board, and so has a new event.</summary>
    LoginBoardSheet Find(Account account)
    {
        LoginBoardSheet known = account.The<LoginBoardSheet>();
        DateTime last = ResetTimes.DayOf(Reset, known.Last);
        return new LoginBoardSheet
        {
            Last = known.Last, Before = known.Before, Days = (last.Year, last.Month) == (Today.Year, Today.Month) ? known.Days : 0,
            Event = CurrentEvent, EventDays = known.Event == CurrentEvent ? known.EventDays : 0,
        };
    }

    public void Tell(Player player, sGAME_REQ_DAILY_LOGIN_INFO request, sGAME_ANS_DAILY_LOGIN_INFO answer)
    {
        LoginBoardSheet sheet = Find(player.Account);
        (answer.dailyLoginCount, answer.dailyLoginEventCount, answer.lastDailyLoginTime) =
            ((byte)sheet.Days, (byte)sheet.EventDays, sheet.LastUntil(clock.Now).DBTIMESTAMP());
    }

    /// <summary>Once a day, whatever the game has counted. A clock that was set back doesn't bring the day again.</summary>
    public void Reward(Player player, sGAME_REQ_DAILY_LOGIN_COMPLETE request, sGAME_ANS_DAILY_LOGIN_COMPLETE answer)
    {
        LoginBoardSheet sheet = Find(player.Account);
        sheet.Take(clock.Now);
        if (months.TryGetValue((Today.Month, sheet.Days + 1), out Payment prize))
        {
            sheet.Days++;
            mails.Post(player, eMAIL_CONTENT_ID.MAIL_CONTENT_DAILY_LOGIN, prize);
        }
        if (events.TryGetValue((sheet.Event, sheet.EventDays + 1), out prize))
        {
            sheet.EventDays++;
            mails.Post(player, eMAIL_CONTENT_ID.MAIL_CONTENT_DAILY_LOGIN_EVENT, prize);
        }
        player.Account.All<LoginBoardSheet>().Put(0, sheet);
        (answer.dailyLoginCount, answer.dailyLoginEventCount, answer.lastDailyLoginTime) =
            ((byte)sheet.Days, (byte)sheet.EventDays, sheet.LastUntil(clock.Now).DBTIMESTAMP());
    }
}
