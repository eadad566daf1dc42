namespace Plumefrolic;

/// <summary>A film: a clip whose marks tell the game what happens, by name, and where it waits for the player.</summary>
public sealed class Timeline : Component
{
    ClipState? film;

    public bool IsPaused => film is { Playing: true, Speed: 0f };

    public void Play()
    {
        Object.Active = true;
        film = Object.Get<ClipPlayer>() is { States: [var first, ..] } player ? player.Play(first.Name) : null;
        film?.Speed = 1f;
    }

    public void Stop()
    {
        film = null;
        Object.Active = false;
    }

    /// <summary>A mark is reached.</summary>
    public void Tell(string customEvent) => TimelineManager.Instance.CallCustomEventFromTimeline(customEvent);

    /// <summary>A mark behind which the film goes on only when the game says so.</summary>
    public void Pause()
    {
        film?.Speed = 0f;
        TimelineManager.Instance.CallEventFromTimeline(TimelineEvents.PAUSE);
    }

    public void Resume()
    {
        if (!IsPaused) return;
        film!.Speed = 1f;
        TimelineManager.Instance.CallEventFromTimeline(TimelineEvents.RESUME);
    }

    protected override void OnFrame()
    {
        if (film is not { Playing: false }) return;
        film = null;
        TimelineManager.Instance.OnTimelineStoppedCallback?.Invoke(this);
    }
}
