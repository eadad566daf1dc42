namespace Q4;

/// <content>Seasons, as long as the rule says, by the server's clock.</content>
public sealed partial class MatchModeManager
{
    public DateTime GetSeasonStartTime()
    {
        DateTime today = TimeManager.Instance.GetCurrentTime().Date;
        return mDefaultMatchRule.season_cycle switch
        {
            eMATCH_SEASON_CYCLE.WEEK => today.AddDays(-(((int)today.DayOfWeek + 6) % 7)), // weeks begin on Mondays
            eMATCH_SEASON_CYCLE.MONTH => today.AddDays(1 - today.Day),
            _ => today,
        };
    }
}
