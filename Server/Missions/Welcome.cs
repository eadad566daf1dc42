namespace Plumefrolic.Server;

/// <summary>The state of a new player, or of one who has returned after a long time. There are missions for both.</summary>
sealed class Welcome : IDailyRewardDates
{
    public eUSER_CRITERION_TYPE Kind { get; set; }

    public DateTime Begun { get; set; }

    public DateTime End { get; set; }

    /// <summary>The number of login days since then, and the last one.</summary>
    public int Days { get; set; }

    public DateTime Last { get; set; }

    public DateTime Before { get; set; }

    public USER_CRITERION_DAILY_LOGIN_INFO ToClientInfo(DateTime now) =>
        new() { loginCount = (byte)Days, lastLoginDate = this.LastRewardBefore(now).DBTIMESTAMP() };
}
