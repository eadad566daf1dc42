namespace Engine;

/// <summary>A clip on a player: where it is and how it runs. Change speed and time as you like, also while it plays.</summary>
public sealed class ClipState
{
    readonly Transform root;
    Transform?[]? targets;

    /// <summary>Some clips run for days, and a frame is short.</summary>
    double time;

    internal ClipState(Clip clip, Transform root) => (Clip, this.root, Length) = (clip, root, clip.Length);

    public Clip Clip { get; }

    public string Name => Clip.Name;

    public float Length { get; }

    public float Time { get => (float)time; set => time = value; }

    /// <summary>Negative to run backwards.</summary>
    public float Speed { get; set; } = 1f;

    public WrapMode Wrap { get; set; }

    public bool Playing { get; internal set; }

    public float NormalizedTime { get => Length > 0f ? Time / Length : 0f; set => Time = value * Length; }

    /// <summary>Whether the clip ends by itself.</summary>
    public bool IsFinite => (Wrap == WrapMode.Default ? Clip.Wrap : Wrap) is WrapMode.Once or WrapMode.Default;

    internal void Advance(float seconds)
    {
        double before = time;
        time += seconds * Speed;
        if (IsOver && IsFinite) Time = Speed >= 0f ? Length : 0f;
        ApplyPose();
        if (Clip.Marks.Count > 0) RaiseMarks(before, time);
        if (IsOver && IsFinite) Playing = false;
    }

    bool IsOver => Speed >= 0f ? Time >= Length : Time <= 0f;

    /// <summary>A mark may stop the clip or move it: then what lies behind the mark isn't reached, however long the frame was.</summary>
    void RaiseMarks(double from, double to)
    {
        foreach (ClipMark mark in Clip.Marks)
        {
            if (!(mark.Time > from && mark.Time <= to || mark.Time == 0f && from == 0.0 && to > 0.0)) continue;
            if (Playing) Time = mark.Time;
            mark.Reached.Raise();
            if (Playing && (Time != mark.Time || Speed == 0f)) return;
        }
        if (Playing) time = to;
    }

    /// <summary>Applies the pose at the clip's current time.</summary>
    public void ApplyPose()
    {
        targets ??= [.. Clip.Tracks.Select(Find)];
        float wrappedTime = GetWrappedTime();
        for (int i = 0; i < targets.Length; i++)
            if (targets[i] is { Destroyed: false } target) Clip.Tracks[i].ApplyPose(target, wrappedTime);
    }

    /// <summary>Applies the clip's final pose. A clip with speed 0 keeps its current one.</summary>
    internal void ApplyFinalPose()
    {
        if (Speed != 0f) Time = Speed > 0f ? Length : 0f;
        ApplyPose();
    }

    Transform? Find(ClipTrack track)
    {
        if (track.Node == "") return root;
        Transform? found = root.Find(track.Node);
        if (found is null) Log.Warn($"{root.Object.Path}: the clip '{Name}' moves '{track.Node}', which doesn't exist.");
        return found;
    }

    float GetWrappedTime()
    {
        if (Length <= 0f) return 0f;
        switch (Wrap == WrapMode.Default ? Clip.Wrap : Wrap)
        {
            case WrapMode.Loop:
                return (float)(time - Math.Floor(time / Length) * Length);
            case WrapMode.PingPong:
                var round = (float)(time - Math.Floor(time / (2f * Length)) * 2f * Length);
                return round <= Length ? round : 2f * Length - round;
            default:
                return Math.Clamp(Time, 0f, Length);
        }
    }
}
