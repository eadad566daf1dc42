namespace Plumefrolic.Server;

/// <summary>Rewards that can be claimed once a day.</summary>
interface IDailyRewardDates
{
    /// <summary>The times of the last two rewards.</summary>
    DateTime Last { get; set; }

    DateTime Before { get; set; }
}

/// <summary>
/// Corrects the dates after the server's clock was slightly ahead: a reward that was paid too early doesn't prevent the one for the current
/// day.
/// </summary>
static class DailyRewardDates
{
    const string Reset = "DAILY_LOGIN";

    static DateTime GetDay(DateTime time) => ResetTimes.GetDay(Reset, time);

    extension(IDailyRewardDates days)
    {
        bool IsAhead(DateTime now) => days.Before != default && GetDay(days.Last) > GetDay(now);

        /// <summary>The time of the last reward before the given one.</summary>
        public DateTime LastRewardBefore(DateTime now) => days.IsAhead(now) ? days.Before : days.Last;

        /// <exception cref="Refusal">The reward for today has already been claimed.</exception>
        public void MarkClaimed(DateTime now)
        {
            if (GetDay(days.LastRewardBefore(now)) >= GetDay(now)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM);
            (days.Before, days.Last) = days.IsAhead(now) ? (now, days.Last) : (days.Last, now);
        }
    }
}
