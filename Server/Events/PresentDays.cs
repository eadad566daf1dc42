namespace Plumefrolic.Server;

/// <summary>Days that each bring a present once.</summary>
interface IPresentDays
{
    /// <summary>When the player had the last one, and the one before it.</summary>
    DateTime Last { get; set; }

    DateTime Before { get; set; }
}

/// <summary>A clock that was a little ahead has paid tomorrow's present. That takes nothing from the day that it really is.</summary>
static class PresentDays
{
    const string Reset = "DAILY_LOGIN";

    static DateTime DayOf(DateTime time) => ResetTimes.DayOf(Reset, time);

    extension(IPresentDays days)
    {
        bool IsAhead(DateTime now) => days.Before != default && DayOf(days.Last) > DayOf(now);

        /// <summary>When the player had his last present, by a clock that says what time it is now.</summary>
        public DateTime LastUntil(DateTime now) => days.IsAhead(now) ? days.Before : days.Last;

        /// <exception cref="Refusal">Today's is had.</exception>
        public void Take(DateTime now)
        {
            if (DayOf(days.LastUntil(now)) >= DayOf(now)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM);
            (days.Before, days.Last) = days.IsAhead(now) ? (now, days.Last) : (days.Last, now);
        }
    }
}
