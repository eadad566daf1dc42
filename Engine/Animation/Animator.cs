namespace Engine;

/// <summary>
/// Plays the clips of a model, moving from state to state as its controller defines. Time advances with or without a window, so rounds
/// without one proceed the same way.
/// </summary>
public sealed class Animator : Component
{
    static readonly List<Animator> EnabledAnimators = [];
    static readonly List<Animator> AnimatorsToAdvance = [];

    readonly Dictionary<string, AnimatorState> plainStates = new(StringComparer.Ordinal);
    readonly Dictionary<string, string> replacements = new(StringComparer.Ordinal);
    readonly List<ClipEvent> events = [];
    ModelPoser? poser;
    AnimatorState? state;
    ModelClip? clip;
    AnimatorController controller = AnimatorController.Empty;
    float fadeDuration;
    float fadeTime;
    float eventsHandledUntil;

    readonly record struct ClipEvent(string State, float Time, Action Callback);

    static Animator() => Loop.Animating += AdvanceAll;

    public Model? Model { get; private set; }

    /// <summary>Changing the controller lets the current state play until it ends or another one is played.</summary>
    [RuntimeOnly]
    public AnimatorController Controller
    {
        get => controller;
        set
        {
            controller = value;
            Parameters.Clear();
        }
    }

    public AnimatorParameters Parameters { get; } = new();

    /// <summary>
    /// Lets legs, spine and neck depart from the clip's pose after each <see cref="Posed"/>; null if the model lacks such a body.
    /// </summary>
    public BodyIK? IK { get; private set; }

    public float Speed { get; set; } = 1f;

    /// <summary>Whether the model is mirrored, for a left-handed golfer.</summary>
    public bool IsMirrored { get; set; }

    /// <summary>The state that plays; empty before the first.</summary>
    public string CurrentStateName => state?.Name ?? "";

    /// <summary>Seconds that the current state's clip takes.</summary>
    public float ClipLength => clip?.Length ?? 0f;

    /// <summary>Whether the current state loops.</summary>
    public bool Loops => state is { Loops: true };

    /// <summary>Seconds into the current state's clip. One that has run out stays at its end.</summary>
    public float Time { get; private set; }

    public float NormalizedTime => ClipLength > 0f ? Time / ClipLength : 0f;

    /// <summary>Whether the pose is still blending into that of the current state.</summary>
    public bool InTransition => fadeTime < fadeDuration;

    /// <summary>Raised at each event in the clip.</summary>
    public event Action<ModelClipEvent>? EventReached;

    /// <summary>Raised after each pose, before it is drawn. Listeners place feet on the ground and turn heads here.</summary>
    public event Action? Posed;

    internal void Initialize(Model model, Transform[] joints)
    {
        Model = model;
        poser = new ModelPoser(model, Object, joints);
        IK = BodyIK.Find(model, joints);
    }

    public bool HasState(string state) => FindState(state) is { } found && FindClip(found) is not null;

    AnimatorState? FindState(string name)
    {
        if (controller.Find(name) is { } definedState) return definedState;
        if (plainStates.TryGetValue(name, out AnimatorState? plainState)) return plainState;
        return Model?.FindClip(name) is null ? null : plainStates[name] = new AnimatorState(name, name, Loops: false, Speed: 1f, [], []);
    }

    ModelClip? FindClip(AnimatorState state) =>
        replacements.TryGetValue(state.Clip, out string? replacement) && Model?.FindClip(replacement) is { } replacementClip
        ? replacementClip : Model?.FindClip(state.Clip);

    /// <summary>Plays another clip wherever a state asks for this one, if the model has it.</summary>
    public void ReplaceClip(string clip, string replacement) => replacements[clip] = replacement;

    public void RestoreClips() => replacements.Clear();

    /// <param name="crossFade">The time in which the current pose blends into the new one, in seconds.</param>
    /// <param name="startFraction">The starting position in the clip, from 0 to 1.</param>
    /// <returns>False, and nothing changes, if there is no such state.</returns>
    public bool Play(string name, float crossFade = 0f, float startFraction = 0f)
    {
        if (FindState(name) is not { } next || FindClip(next) is not { } nextClip) return false;
        EnterState(next, nextClip, crossFade, startFraction * nextClip.Length);
        ApplyPose();
        return true;
    }

    void EnterState(AnimatorState next, ModelClip newClip, float crossFade, float startTime)
    {
        if (state is { } previous)
            foreach (StateBehaviour behaviour in previous.Behaviours) behaviour.OnExited(this);
        (state, clip, Time) = (next, newClip, startTime);
        (fadeDuration, fadeTime) = (poser!.StartClip(newClip) ? crossFade : 0f, 0f);
        eventsHandledUntil = MathF.BitDecrement(startTime);
        foreach (StateBehaviour behaviour in next.Behaviours) behaviour.OnEntered(this);
    }

    /// <summary>Calls back whenever a state passes a moment of its clip. Any time after its end stands for the end.</summary>
    public void AddEvent(string state, float time, Action callback) => events.Add(new ClipEvent(state, time, callback));

    public void RemoveEvents(string state) => events.RemoveAll(clipEvent => clipEvent.State == state);

    protected override void OnEnabled() => EnabledAnimators.Add(this);

    protected override void OnDisabled() => EnabledAnimators.Remove(this);

    /// <summary>Iterates over a copy, because listeners to events may hide animators.</summary>
    static void AdvanceAll()
    {
        AnimatorsToAdvance.Clear();
        AnimatorsToAdvance.AddRange(EnabledAnimators);
        foreach (Animator animator in AnimatorsToAdvance)
        {
            try
            {
                if (animator.Running) animator.Advance(Clock.Delta);
            }
            catch (Exception exception)
            {
                Guard.Report(animator, exception);
            }
        }
    }

    void Advance(float seconds)
    {
        if (state is not { } currentState || clip is not { } currentClip) return;
        Time += seconds * Speed * currentState.Speed;
        fadeTime += seconds;
        float timePastEnd = Time - currentClip.Length;
        if (timePastEnd > 0f) Time = currentClip.Length;
        CallEvents(currentState);
        if (ReferenceEquals(currentState, state) && !TakeTransition(currentState, timePastEnd) && currentState.Loops && timePastEnd >= 0f)
        {
            Time = timePastEnd % MathF.Max(currentClip.Length, 0.001f);
            eventsHandledUntil = -1f;
        }
        ApplyPose();
    }

    void CallEvents(AnimatorState currentState)
    {
        (float from, eventsHandledUntil) = (eventsHandledUntil, Time);
        bool hasEnded = Time >= ClipLength && from < ClipLength;
        foreach (ModelClipEvent modelClipEvent in clip!.Events)
            if (modelClipEvent.Time > from && modelClipEvent.Time <= Time) EventReached?.Invoke(modelClipEvent);
        for (int i = 0; i < events.Count && ReferenceEquals(currentState, state); i++)
        {
            ClipEvent clipEvent = events[i];
            if (clipEvent.State == currentState.Name
                && (clipEvent.Time > from && clipEvent.Time <= Time || hasEnded && clipEvent.Time > ClipLength))
                clipEvent.Callback();
        }
    }

    bool TakeTransition(AnimatorState currentState, float timePastEnd)
    {
        foreach (StateTransition transition in currentState.Transitions)
        {
            if (transition.AtEnd && timePastEnd < 0f || !Parameters.IsOpen(transition.When)) continue;
            if (FindState(transition.To) is not { } next || FindClip(next) is not { } nextClip) continue;
            Parameters.ResetTrigger(transition.When);
            EnterState(next, nextClip, transition.Fade, transition.AtEnd ? MathF.Min(timePastEnd, nextClip.Length) : 0f);
            return true;
        }
        return false;
    }

    void ApplyPose()
    {
        poser!.ApplyPose(clip!, Time, fadeDuration > 0f ? MathF.Min(fadeTime / fadeDuration, 1f) : 1f, IsMirrored);
        if (Posed is null) return;
        IK?.Reset();
        Posed();
        IK?.Apply();
    }
}
