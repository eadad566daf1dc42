namespace Plumefrolic.Server;

/// <summary>The days on which a player came by.</summary>
sealed class Visits(TimeProvider clock)
{
    sealed class Calendar
    {
        public DateTime Last { get; set; }

        public DateTime Before { get; set; }

        public int InARow { get; set; }

        /// <summary>A day off doesn't take back what has been reached.</summary>
        public int MostInARow { get; set; }
    }

    /// <summary>The day of the visit before this one; the earliest of all for somebody who is here for the first time.</summary>
    public static DateTime BeforeThis(Account account) => account.The<Calendar>().Before;

    /// <summary>
    /// Counts each day once, at its first sign of the player. It begins with the day's missions. A clock that was set back brings none
    /// again.
    /// </summary>
    public void Greet(Account account)
    {
        DateTime today = ResetTimes.DayOf("DAILY_MISSION", clock.Now), last = account.The<Calendar>().Last;
        if (last >= today) return;
        if (last != default && clock.WasBehind(last)) last = today.AddDays(-1); // nobody knows how long ago he was here
        Welcomes.Greet(account, last, clock.Now);
        account.Change<Calendar>(days =>
        {
            (days.InARow, days.Last, days.Before) = (last == today.AddDays(-1) ? days.InARow + 1 : 1, today, last);
            if (days.InARow <= days.MostInARow) return;
            days.MostInARow = days.InARow;
            account.Did(eMISSION_TYPE.CONNECTION_SERIAL, eMISSION_SUBTYPE.PLAY);
        });
        account.Did(eMISSION_TYPE.CONNECTION, eMISSION_SUBTYPE.PLAY);
    }
}
