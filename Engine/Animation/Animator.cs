namespace Engine;

/// <summary>
/// Plays the clips of a model. It keeps its time with or without a window, so rounds that nobody watches take the same course. After each
/// pose it calls <see cref="Posed"/>, where feet find the ground and heads turn.
/// </summary>
public sealed class Animator : Component
{
    static readonly List<Animator> Playing = [];

    readonly List<(string Clip, float Time, Action Call)> events = [];
    readonly List<SkinnedRenderer> faces = [];
    Transform[] joints = [];
    Pose pose = new(0);
    Pose last = new(0);
    MirrorMap? mirror;
    Movement? clip;
    float fade;
    float faded;

    static Animator() => Loop.Animating += static () =>
    {
        for (int i = 0; i < Playing.Count; i++) Playing[i].Advance(Clock.Delta);
    };

    public Model? Model { get; private set; }

    public float Speed { get; set; } = 1f;

    /// <summary>Whether the model stands the other way round, as a left-handed player.</summary>
    public bool Mirrored { get; set; }

    /// <summary>The clip that plays; empty before the first.</summary>
    public string Current => clip?.Name ?? "";

    /// <summary>Seconds of the current clip.</summary>
    public float Length => clip?.Length ?? 0f;

    /// <summary>Seconds into the current clip. One that has run out stays at its end.</summary>
    public float Time { get; private set; }

    public float NormalizedTime => Length > 0f ? Time / Length : 0f;

    public event Action? Posed;

    internal void Use(Model model, Transform[] joints)
    {
        Model = model;
        this.joints = joints;
        (pose, last) = (new Pose(joints.Length), new Pose(joints.Length));
        mirror = new MirrorMap(model.Bones);
        Object.GetAllBelow(faces, hidden: true);
        faces.RemoveAll(face => face.Mesh is not { Shapes.Length: > 0 });
    }

    public bool Has(string clip) => Model?.FindClip(clip) is not null;

    /// <param name="crossFade">Seconds in which the present pose melts into the new clip.</param>
    /// <param name="from">Where in the clip to begin, 0 to 1.</param>
    /// <returns>False, and nothing changes, if the model has no such clip.</returns>
    public bool Play(string name, float crossFade = 0f, float from = 0f)
    {
        if (Model?.FindClip(name) is not { } found) return false;
        if (crossFade > 0f && clip is not null) last.Read(joints);
        else crossFade = 0f;
        (clip, fade, faded) = (found, crossFade, 0f);
        Time = from * found.Length;
        Show();
        return true;
    }

    /// <summary>Calls back whenever a clip passes a moment.</summary>
    public void AddEvent(string clip, float time, Action call) => events.Add((clip, time, call));

    public void ClearEvents() => events.Clear();

    protected override void OnEnabled() => Playing.Add(this);

    protected override void OnDisabled() => Playing.Remove(this);

    void Advance(float seconds)
    {
        if (clip is null) return;
        float before = Time;
        Time += seconds * Speed;
        faded += seconds;
        CallEvents(clip.Name, before, MathF.Min(Time, clip.Length));
        if (Time >= clip.Length) End(clip);
        Show();
    }

    void CallEvents(string name, float from, float to)
    {
        for (int i = 0; i < events.Count; i++)
            if (events[i].Time > from && events[i].Time <= to && events[i].Clip == name) events[i].Call();
    }

    void End(Movement ended)
    {
        if (!ReferenceEquals(clip, ended)) return; // an event has started another one
        if (ended.Next.Length == 0) Time = ended.Length;
        else if (ended.Next == ended.Name) Time %= MathF.Max(ended.Length, 0.001f);
        else Play(ended.Next, crossFade: 0.2f);
    }

    void Show()
    {
        pose.Rest(Model!.Bones);
        pose.Take(clip!, Time);
        if (Mirrored) mirror!.Apply(pose);
        pose.Write(joints, last, fade > 0f ? faded / fade : 1f);
        foreach (SkinnedRenderer face in faces)
            foreach (BlendShape shape in face.Mesh!.Shapes) face.SetShapeWeight(shape.Name, WeightOf(face.Mesh.Name, shape.Name));
        Posed?.Invoke();
    }

    float WeightOf(string mesh, string shape)
    {
        foreach (ShapeTrack track in clip!.Shapes)
            if (track.Mesh == mesh && track.Shape == shape) return track.At(Time);
        return 0f;
    }
}
