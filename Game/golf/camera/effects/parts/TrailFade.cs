namespace Plumefrolic;

/// <summary>Shrinks its object's trail between two times after the object is shown.</summary>
public sealed class TrailFade : Component
{
    /// <summary>Seconds.</summary>
    public float StartTime;
    public float EndTime;

    TrailRenderer? trailrenderer;
    (float Start, float End, float Time) whole;
    float updatetime;

    protected override void OnEnabled()
    {
        updatetime = 0f;
        if (trailrenderer is null)
        {
            trailrenderer = Object.Get<TrailRenderer>();
            if (trailrenderer is null) Log.Error($"{nameof(TrailFade)}: {Object.Path} has no trail.");
            else whole = (trailrenderer.StartWidth, trailrenderer.EndWidth, trailrenderer.Lifetime);
        }
        if (StartTime > EndTime) Log.Error($"{nameof(TrailFade)}: {Object.Path} ends before it begins.");
    }

    protected override void OnFrame()
    {
        if (StartTime > EndTime) return;
        updatetime += Clock.Delta;
        if (updatetime > StartTime) Show(EndTime > StartTime ? MathF.Max(0f, (EndTime - updatetime) / (EndTime - StartTime)) : 0f);
    }

    protected override void OnDisabled() => Show(1f);

    void Show(float fraction)
    {
        if (trailrenderer is { } trail)
            (trail.StartWidth, trail.EndWidth, trail.Lifetime) = (whole.Start * fraction, whole.End * fraction, whole.Time * fraction);
    }
}
