namespace Plumefrolic;

/// <summary>
/// A film: a clip whose marks tell the game what happens, by name, where it waits for the player, and what may be left out or come again.
/// </summary>
public sealed class Timeline : Component
{
    ClipState? film;
    float? jumpTarget;
    float loopStart;

    public bool IsPaused => film is { Playing: true, Speed: 0f };

    public void Play()
    {
        Object.Active = true;
        film = Object.Get<ClipPlayer>() is { States: [var first, ..] } player ? player.Play(first.Name) : null;
        film?.Speed = 1f;
    }

    public void Stop()
    {
        DisableJump();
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

    /// <summary>A mark behind which the film may go on elsewhere.</summary>
    /// <param name="target">Seconds from the beginning.</param>
    public void EnableJump(float target)
    {
        jumpTarget = target;
        TimelineManager.Instance.CallEventFromTimeline(TimelineEvents.JUMP_ENABLE);
    }

    public void DisableJump()
    {
        if (jumpTarget is null) return;
        jumpTarget = null;
        TimelineManager.Instance.CallEventFromTimeline(TimelineEvents.JUMP_DISABLE);
    }

    public void Jump()
    {
        if (jumpTarget is not { } target) return;
        film?.Time = target;
        DisableJump();
    }

    /// <summary>A mark to which <see cref="EndLoop"/> goes back.</summary>
    public void StartLoop()
    {
        loopStart = film?.Time ?? 0f;
        TimelineManager.Instance.CallEventFromTimeline(TimelineEvents.LOOP_START);
    }

    /// <param name="eventKey">By which the game knows what comes again while it says so.</param>
    public void EndLoop(string eventKey)
    {
        if (!TimelineManager.Instance.CallLoopConditionFromTimeline(eventKey)) return;
        film?.Time = loopStart;
        TimelineManager.Instance.CallEventFromTimeline(TimelineEvents.LOOP_START);
    }

    protected override void OnFrame()
    {
        if (film is not { Playing: false }) return;
        DisableJump();
        film = null;
        TimelineManager.Instance.OnTimelineStoppedCallback?.Invoke(this);
    }
}
