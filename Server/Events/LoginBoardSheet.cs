namespace Plumefrolic.Server;

/// <summary>The number of login days on the monthly board and on the board of the current event.</summary>
sealed class LoginBoardSheet : IDailyRewardDates
{
    public DateTime Last { get; set; }

    public DateTime Before { get; set; }

    public int Days { get; set; }

    public int Event { get; set; }

    public int EventDays { get; set; }
}
