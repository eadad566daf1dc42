namespace Plumefrolic;

/// <summary>Plays the timelines of the loaded scenes by name, one at a time, and passes on the events between them and the game.</summary>
public sealed class TimelineManager : Singleton<TimelineManager>
{
    /// <summary>Receives the numbers of <see cref="TimelineEvents"/>.</summary>
    public Action<int>? OnCallEventFromTimeline { get; set; }

    public Action<string>? OnCallCustomEventFromTimeline { get; set; }

    /// <summary>Decides by its key whether a part is repeated.</summary>
    public Func<string, bool>? OnLoopConditionFromTimeline { get; set; }

    /// <summary>Receives each timeline that has ended.</summary>
    public Action<Timeline>? OnTimelineStoppedCallback { get; set; }

    public Timeline? CurrentPlayableDirector { get; private set; }

    public void Play(string timelineName)
    {
        List<Timeline> timelines = Scenes.FindAll<Timeline>(includeHidden: true);
        foreach (Timeline other in timelines) other.Stop();
        CurrentPlayableDirector = timelines.Find(timeline => timeline.Object.Name == timelineName);
        if (CurrentPlayableDirector is { } found) found.Play();
        else Log.Error($"not found timeline : {timelineName}");
    }

    public void Stop()
    {
        if (CurrentPlayableDirector != null) CurrentPlayableDirector!.Stop();
        CurrentPlayableDirector = null;
    }

    public void CallEventToTimeline(int timelineEvent)
    {
        if (CurrentPlayableDirector == null) return;
        if (timelineEvent == TimelineEvents.RESUME) CurrentPlayableDirector!.Resume();
        if (timelineEvent == TimelineEvents.JUMP) CurrentPlayableDirector!.Jump();
    }

    public void CallEventFromTimeline(int timelineEvent) => OnCallEventFromTimeline?.Invoke(timelineEvent);

    public bool CallLoopConditionFromTimeline(string eventKey) => OnLoopConditionFromTimeline?.Invoke(eventKey) == true;

    public void CallCustomEventFromTimeline(string customEvent) => OnCallCustomEventFromTimeline?.Invoke(customEvent);
}
