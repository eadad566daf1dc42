namespace Plumefrolic.Server;

/// <summary>A week of the open invitational, starting on Monday.</summary>
readonly record struct InvitationalSeason(DateTime Start)
{
    const int Days = 7;

    /// <summary>Increases by one each week.</summary>
    public int Number => (int)(Start.Ticks / TimeSpan.TicksPerDay / Days);

    public DateTime End => Start.AddDays(Days);

    public static InvitationalSeason At(DateTime time) => new(CalendarDays.GetMonday(time));
}
