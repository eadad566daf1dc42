namespace Engine;

/// <summary>
/// Plays the clips of a model, moving from state to state as its controller defines. Time advances with or without a window, so rounds
/// without one proceed the same way.
/// </summary>
public sealed class Animator : Component
{
    static readonly List<Animator> Playing = [];
    static readonly List<Animator> Advancing = [];

    readonly Dictionary<string, AnimatorState> plain = new(StringComparer.Ordinal);
    readonly Dictionary<string, string> standIns = new(StringComparer.Ordinal);
    readonly List<ClipEvent> events = [];
    Poser? poser;
    AnimatorState? state;
    Movement? clip;
    AnimatorController controller = AnimatorController.Empty;
    float fade;
    float faded;
    float handledTime;

    readonly record struct ClipEvent(string State, float Time, Action Call);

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
    public bool Mirrored { get; set; }

    /// <summary>The state that plays; empty before the first.</summary>
    public string Current => state?.Name ?? "";

    /// <summary>Seconds that the current state's clip takes.</summary>
    public float Length => clip?.Length ?? 0f;

    /// <summary>Whether the current state loops.</summary>
    public bool Loops => state is { Loops: true };

    /// <summary>Seconds into the current state's clip. One that has run out stays at its end.</summary>
    public float Time { get; private set; }

    public float NormalizedTime => Length > 0f ? Time / Length : 0f;

    /// <summary>Whether the pose is still blending into that of the current state.</summary>
    public bool InTransition => faded < fade;

    /// <summary>Raised at each mark in the clip.</summary>
    public event Action<MovementEvent>? EventReached;

    /// <summary>Raised after each pose, before it is drawn. Listeners place feet on the ground and turn heads here.</summary>
    public event Action? Posed;

    internal void Use(Model model, Transform[] joints)
    {
        Model = model;
        poser = new Poser(model, Object, joints);
        IK = BodyIK.Find(model, joints);
    }

    public bool Has(string state) => Find(state) is { } found && ClipOf(found) is not null;

    AnimatorState? Find(string name)
    {
        if (controller.Find(name) is { } known) return known;
        if (plain.TryGetValue(name, out AnimatorState? made)) return made;
        return Model?.FindClip(name) is null ? null : plain[name] = new AnimatorState(name, name, Loops: false, Speed: 1f, [], []);
    }

    Movement? ClipOf(AnimatorState state) =>
        standIns.TryGetValue(state.Clip, out string? other) && Model?.FindClip(other) is { } found ? found : Model?.FindClip(state.Clip);

    /// <summary>Plays another clip wherever a state asks for this one, if the model has it.</summary>
    public void Replace(string clip, string with) => standIns[clip] = with;

    public void RestoreClips() => standIns.Clear();

    /// <param name="crossFade">The time in which the current pose blends into the new one, in seconds.</param>
    /// <param name="from">The starting position in the clip, from 0 to 1.</param>
    /// <returns>False, and nothing changes, if there is no such state.</returns>
    public bool Play(string name, float crossFade = 0f, float from = 0f)
    {
        if (Find(name) is not { } next || ClipOf(next) is not { } movement) return false;
        Enter(next, movement, crossFade, from * movement.Length);
        Show();
        return true;
    }

    void Enter(AnimatorState next, Movement movement, float crossFade, float time)
    {
        if (state is { } left)
            foreach (StateBehaviour behaviour in left.Behaviours) behaviour.OnExited(this);
        (state, clip, Time) = (next, movement, time);
        (fade, faded) = (poser!.Begin(movement) ? crossFade : 0f, 0f);
        handledTime = MathF.BitDecrement(time);
        foreach (StateBehaviour behaviour in next.Behaviours) behaviour.OnEntered(this);
    }

    /// <summary>Calls back whenever a state passes a moment of its clip. Any time after its end stands for the end.</summary>
    public void AddEvent(string state, float time, Action call) => events.Add(new ClipEvent(state, time, call));

    public void RemoveEvents(string state) => events.RemoveAll(known => known.State == state);

    protected override void OnEnabled() => Playing.Add(this);

    protected override void OnDisabled() => Playing.Remove(this);

    /// <summary>Iterates over a copy, because listeners to events may hide animators.</summary>
    static void AdvanceAll()
    {
        Advancing.Clear();
        Advancing.AddRange(Playing);
        foreach (Animator animator in Advancing)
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
        if (state is not { } running || clip is not { } movement) return;
        Time += seconds * Speed * running.Speed;
        faded += seconds;
        float over = Time - movement.Length;
        if (over > 0f) Time = movement.Length;
        CallEvents(running);
        if (ReferenceEquals(running, state) && !TakeTransition(running, over) && running.Loops && over >= 0f)
        {
            Time = over % MathF.Max(movement.Length, 0.001f);
            handledTime = -1f;
        }
        Show();
    }

    void CallEvents(AnimatorState running)
    {
        (float from, handledTime) = (handledTime, Time);
        bool ended = Time >= Length && from < Length;
        foreach (MovementEvent movementEvent in clip!.Events)
            if (movementEvent.Time > from && movementEvent.Time <= Time) EventReached?.Invoke(movementEvent);
        for (int i = 0; i < events.Count && ReferenceEquals(running, state); i++)
        {
            ClipEvent known = events[i];
            if (known.State == running.Name && (known.Time > from && known.Time <= Time || ended && known.Time > Length)) known.Call();
        }
    }

    bool TakeTransition(AnimatorState running, float over)
    {
        foreach (StateTransition transition in running.Transitions)
        {
            if (transition.AtEnd && over < 0f || !Parameters.Opens(transition.When)) continue;
            if (Find(transition.To) is not { } next || ClipOf(next) is not { } movement) continue;
            Parameters.Forget(transition.When);
            Enter(next, movement, transition.Fade, transition.AtEnd ? MathF.Min(over, movement.Length) : 0f);
            return true;
        }
        return false;
    }

    void Show()
    {
        poser!.Show(clip!, Time, fade > 0f ? MathF.Min(faded / fade, 1f) : 1f, Mirrored);
        if (Posed is null) return;
        IK?.Begin();
        Posed();
        IK?.End();
    }
}
