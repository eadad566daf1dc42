namespace Plumefrolic;

/// <summary>A film: a clip with marks that notify the game, wait for the player, or define parts that can be skipped or repeated.</summary>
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

    /// <summary>Called at a mark that notifies the game.</summary>
    public void Tell(string customEvent) => TimelineManager.Instance.CallCustomEventFromTimeline(customEvent);

    /// <summary>Called at a mark at which the film waits until the game continues it.</summary>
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

    /// <summary>Called at a mark after which the game can let the film jump.</summary>
    /// <param name="target">The destination, in seconds from the beginning.</param>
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

    /// <summary>Called at a mark to which <see cref="EndLoop"/> returns.</summary>
    public void StartLoop()
    {
        loopStart = film?.Time ?? 0f;
        TimelineManager.Instance.CallEventFromTimeline(TimelineEvents.LOOP_START);
    }

    /// <param name="eventKey">The key by which the game decides whether the part is repeated.</param>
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
