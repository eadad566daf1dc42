using System.Numerics;

namespace Q4.effect;

/// <summary>A burst, glow or trail with its own life cycle: it fades in, lasts, fades out and stops. Then it is hidden for reuse.</summary>
public sealed class Effect : Component
{
    /// <summary>The values of one emitter when the effect is fully visible.</summary>
    readonly record struct EmitterValues(ParticleSystem Emitter, float Rate, float Size, float Stretch);

    readonly List<EmitterValues> emitters = [];
    EffectTimes times;
    Vector3 initPosition;
    Quaternion initRotation = Quaternion.Identity;
    Vector3 initScale = Vector3.One;
    float scale = 1f;
    float time;
    float stateEnd;

    public PLAY_STATE State { get; private set; } = PLAY_STATE.STOP;

    /// <summary>Remembers the effect's original placement and parent.</summary>
    public void InitParentTransform()
    {
        (initPosition, initRotation, initScale) = (Transform.LocalPosition, Transform.LocalRotation, Transform.LocalScale);
        InitParticleInfo();
        Object.GetOrAdd<EffectRecycleCollect>().InitParentTransform();
    }

    public void InitParticleInfo()
    {
        emitters.Clear();
        foreach (ParticleSystem emitter in Object.GetAllInChildren<ParticleSystem>(includeHidden: true))
            emitters.Add(new EmitterValues(emitter, emitter.Rate, emitter.StartSize, emitter.VelocityScale));
    }

    /// <summary>Restarts below the current parent.</summary>
    /// <param name="point">Without a place and a rotation, the effect is placed as in its template.</param>
    internal void Begin(in EffectTimes times, float scale, Vector3? point, Quaternion? rotation)
    {
        (this.times, this.scale) = (times, scale);
        bool isPlaced = point is not null && rotation is not null;
        Transform.LocalPosition = isPlaced ? point!.Value : initPosition;
        Transform.LocalRotation = isPlaced ? rotation!.Value : initRotation;
        if (Object.ActiveInScene) StartState();
        else Object.Active = true;
    }

    protected override void OnEnabled() => StartState();

    void StartState()
    {
        (time, stateEnd) = (0f, times.FadeIn);
        State = PLAY_STATE.FADE_IN;
        foreach (EmitterValues values in emitters)
        {
            values.Emitter.Time = 0f;
            values.Emitter.Play();
        }
        if (times.FadeIn == 0f) StateToLife();
        else Show(0f, 0f);
    }

    void StateToLife()
    {
        State = PLAY_STATE.LIFE;
        stateEnd = time + times.Life;
        Show(1f, 1f);
    }

    /// <summary>Starts fading out now, however much time was left.</summary>
    public void StateToFadeOut()
    {
        if (State is PLAY_STATE.FADE_OUT or PLAY_STATE.STOP) return;
        State = PLAY_STATE.FADE_OUT;
        stateEnd = time + times.FadeOut;
        if (times.FadeOut == 0f) StateToStop();
    }

    void StateToStop()
    {
        State = PLAY_STATE.STOP;
        Object.Active = false;
    }

    protected override void OnDisabled() => State = PLAY_STATE.STOP;

    protected override void OnLateFrame()
    {
        if (State == PLAY_STATE.STOP) return;
        time += Clock.Delta;
        bool isOver = time >= stateEnd;
        switch (State)
        {
            case PLAY_STATE.FADE_IN when isOver:
                StateToLife();
                break;
            case PLAY_STATE.FADE_IN:
                Show(GetFraction(time, times.FadeInScale), GetFraction(time, times.FadeInEmitting));
                break;
            case PLAY_STATE.LIFE when times.Life == 0f:
                UseMovementLifetime();
                break;
            case PLAY_STATE.LIFE when isOver:
                StateToFadeOut();
                break;
            case PLAY_STATE.FADE_OUT when isOver:
                StateToStop();
                break;
            case PLAY_STATE.FADE_OUT:
                float fadeTime = time - (stateEnd - times.FadeOut);
                Show(1f - GetFraction(fadeTime, times.FadeOutScale, fallback: 0f),
                    1f - GetFraction(fadeTime, times.FadeOutEmitting, fallback: 0f));
                break;
        }
    }

    /// <summary>Without a set duration, the effect lasts as long as its animation; looping ones never end.</summary>
    void UseMovementLifetime()
    {
        if (Object.Get<Animator>() is not { ClipLength: > 0f, Loops: false } animator) return;
        stateEnd += animator.ClipLength;
        times = times with { Life = animator.ClipLength };
    }

    static float GetFraction(float elapsed, float duration, float fallback = 1f) =>
        duration > 0f ? Math.Clamp(elapsed / duration, 0f, 1f) : fallback;

    void Show(float size, float emission)
    {
        size *= scale;
        Transform.LocalScale = initScale * size;
        foreach (EmitterValues values in emitters)
            (values.Emitter.Rate, values.Emitter.StartSize, values.Emitter.VelocityScale) =
                (values.Rate * emission, values.Size * size, values.Stretch * size);
    }
}
