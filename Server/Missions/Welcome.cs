namespace Plumefrolic.Server;

/// <summary>A player's first days, or the first after a long time away: there are missions for both.</summary>
sealed class Welcome : IPresentDays
{
    public eUSER_CRITERION_TYPE Kind { get; set; }

    public DateTime Begun { get; set; }

    public DateTime End { get; set; }

    /// <summary>On how many days the player has come by since, and when the last one was.</summary>
    public int Days { get; set; }

    public DateTime Last { get; set; }

    public DateTime Before { get; set; }

    public USER_CRITERION_DAILY_LOGIN_INFO Told(DateTime now) =>
        new() { loginCount = (byte)Days, lastLoginDate = this.LastUntil(now).DBTIMESTAMP() };
}
