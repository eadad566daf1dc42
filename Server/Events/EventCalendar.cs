namespace Plumefrolic.Server;

/// <summary>When the events of a kind run.</summary>
/// <param name="kind">As the table calls it.</param>
sealed class EventCalendar(string kind, TimeProvider clock)
{
    internal sealed record Event(int Id, DateTime Start, DateTime End);

    readonly Event[] events = [.. TableRow.Read("EVENT_TABLE").Where(row => row.Text("EVENT_TYPE") == kind && row.Int("BEACTIVE") != 0)
        .Select(static row => new Event(row.Int("EVENT_ID"), row.Date("START_DAY"), row.Date("END_DAY")))];

    public Event? Running => Array.Find(events, entry => entry.Start < clock.Now && clock.Now < entry.End);
}
