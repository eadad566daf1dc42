namespace Engine;

/// <summary>Plays short clips on an object and all below it, one at a time, by name. For everything that has no skeleton.</summary>
public sealed class ClipPlayer : Component
{
    readonly List<ClipState> states = [];
    ClipState? current;

    public List<Clip> Clips { get; set; } = [];

    /// <summary>Plays the first clip each time the object is shown.</summary>
    public bool PlayAutomatically { get; set; }

    /// <summary>Whether it ignores the game's speed, including pauses.</summary>
    public bool RealTime { get; set; }

    /// <summary>All clips, in the template's order.</summary>
    public IReadOnlyList<ClipState> States => states;

    public bool Playing => current is { Playing: true };

    /// <summary>Null for a clip that the player hasn't got.</summary>
    public ClipState? this[string name]
    {
        get
        {
            foreach (ClipState state in states)
                if (state.Name == name) return state;
            return null;
        }
    }

    protected override void OnCreated()
    {
        foreach (Clip clip in Clips) states.Add(new ClipState(clip, Transform));
    }

    protected override void OnEnabled()
    {
        if (PlayAutomatically && states.Count > 0) Play(states[0]);
    }

    /// <summary>
    /// An object that is hidden in the middle of a clip takes the clip's final pose, so that it doesn't look half finished when it is shown
    /// again.
    /// </summary>
    protected override void OnDisabled()
    {
        if (current is { Playing: true, IsFinite: true } playing && !Object.Destroyed) playing.ApplyFinalPose();
        Stop();
    }

    protected override void OnLateFrame()
    {
        if (current is { Playing: true } playing) playing.Advance(RealTime ? Clock.RealDelta : Clock.Delta);
    }

    public bool IsPlaying(string name) => current is { Playing: true } playing && playing.Name == name;

    /// <summary>Plays a clip from its start and stops the others. Returns null if there is no such clip.</summary>
    public ClipState? Play(string name)
    {
        if (this[name] is not { } state) return null;
        state.Time = 0f;
        return Play(state);
    }

    /// <summary>Goes on with a clip from where it is.</summary>
    public ClipState Play(ClipState state)
    {
        if (current is not null && !ReferenceEquals(current, state)) current.Playing = false;
        current = state;
        state.Playing = true;
        state.ApplyPose();
        return state;
    }

    public void Stop()
    {
        if (current is not null) Stop(current);
    }

    /// <summary>
    /// Ends a clip and resets its time. The object keeps its pose, except after a looping clip, which returns to its start.
    /// </summary>
    public void Stop(ClipState state)
    {
        bool returnsToStart = state is { Playing: true, IsFinite: false } && !Object.Destroyed;
        (state.Playing, state.Time) = (false, 0f);
        if (returnsToStart) state.ApplyPose();
    }
}
