namespace Plumefrolic.Server;

/// <summary>Records the days on which a player has logged in.</summary>
sealed class Visits(TimeProvider clock)
{
    sealed class Calendar
    {
        public DateTime Last { get; set; }

        public DateTime Before { get; set; }

        public int InARow { get; set; }

        /// <summary>The longest series, which stays after a missed day.</summary>
        public int MostInARow { get; set; }
    }

    /// <summary>The day of the previous login; the earliest possible date for a new player.</summary>
    public static DateTime PreviousVisit(Account account) => account.Get<Calendar>().Before;

    /// <summary>
    /// Counts each day once, at the player's first request. A day starts with the reset of the daily missions. A clock that is set back
    /// doesn't repeat days.
    /// </summary>
    public void CountDay(Account account)
    {
        DateTime today = ResetTimes.GetDay("DAILY_MISSION", clock.Now), last = account.Get<Calendar>().Last;
        if (last >= today) return;
        if (last != default && clock.WasBehind(last)) last = today.AddDays(-1); // the time since then is unknown
        WelcomeMissions.StartIfNewOrReturning(account, last, clock.Now);
        account.Change<Calendar>(days =>
        {
            (days.InARow, days.Last, days.Before) = (last == today.AddDays(-1) ? days.InARow + 1 : 1, today, last);
            if (days.InARow <= days.MostInARow) return;
            days.MostInARow = days.InARow;
            account.ReportDeed(eMISSION_TYPE.CONNECTION_SERIAL, eMISSION_SUBTYPE.PLAY);
        });
        account.ReportDeed(eMISSION_TYPE.CONNECTION, eMISSION_SUBTYPE.PLAY);
    }
}
