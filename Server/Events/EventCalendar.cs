namespace Plumefrolic.Server;

/// <summary>The schedule of events of one kind.</summary>
/// <param name="kind">The name of the kind in the table.</param>
sealed class EventCalendar(string kind, TimeProvider clock)
{
    internal sealed record Event(int Id, DateTime Start, DateTime End);

    readonly Event[] events = [.. TableRow.Read("EVENT_TABLE").Where(row => row.Text("EVENT_TYPE") == kind && row.Int("BEACTIVE") != 0)
        .Select(static row => new Event(row.Int("EVENT_ID"), row.Date("START_DAY"), row.Date("END_DAY")))];

    public Event? Running => Array.Find(events, entry => entry.Start < clock.Now && clock.Now < entry.End);
}
