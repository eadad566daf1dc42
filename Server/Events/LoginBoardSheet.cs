namespace Plumefrolic.Server;

/// <summary>On how many days a player has come by, on the board of the month and on that of an event.</summary>
sealed class LoginBoardSheet : IPresentDays
{
    public DateTime Last { get; set; }

    public DateTime Before { get; set; }

    public int Days { get; set; }

    public int Event { get; set; }

    public int EventDays { get; set; }
}
