namespace Q4;

/// <summary>The fairs that come and go. There are none yet.</summary>
public sealed class EventModeManager : Singleton<EventModeManager>
{
    public EventModePlayingStage LocalStageData => EventModePlayingStage.NULL;

    public EventModeTicketTable? GetTickeInfo(int ticketId) => null;

    public EventModeScheduleTable? GetScheduleTable(eMENU_MODE menu) => null;

    /// <summary>Whether the fair that the player visits is still there.</summary>
    public bool IsOpened() => false;

    /// <summary>Chooses the fair that the player visits.</summary>
    public void SetSelectedTable(EventModeScheduleTable schedule) { }
}
