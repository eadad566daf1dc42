using System.Numerics;

namespace Q4.effect;

/// <summary>A burst, glow or trail with its own life cycle: it fades in, lasts, fades out and stops. Then it is hidden for reuse.</summary>
public sealed class Effect : Component
{
    /// <summary>The values of one emitter when the effect is fully visible.</summary>
    readonly record struct Whole(ParticleSystem Emitter, float Rate, float Size, float Stretch);

    readonly List<Whole> emitters = [];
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
        foreach (ParticleSystem emitter in Object.GetAllInChildren<ParticleSystem>(hidden: true))
            emitters.Add(new Whole(emitter, emitter.Rate, emitter.StartSize, emitter.VelocityScale));
    }

    /// <summary>Restarts below the current parent.</summary>
    /// <param name="point">Without a place and a rotation, the effect is placed as in its template.</param>
    internal void Begin(in EffectTimes times, float scale, Vector3? point, Quaternion? rotation)
    {
        (this.times, this.scale) = (times, scale);
        bool placed = point is not null && rotation is not null;
        Transform.LocalPosition = placed ? point!.Value : initPosition;
        Transform.LocalRotation = placed ? rotation!.Value : initRotation;
        if (Object.ActiveInScene) StartState();
        else Object.Active = true;
    }

    protected override void OnEnabled() => StartState();

    void StartState()
    {
        (time, stateEnd) = (0f, times.FadeIn);
        State = PLAY_STATE.FADE_IN;
        foreach (Whole part in emitters)
        {
            part.Emitter.Time = 0f;
            part.Emitter.Play();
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
        bool over = time >= stateEnd;
        switch (State)
        {
            case PLAY_STATE.FADE_IN when over:
                StateToLife();
                break;
            case PLAY_STATE.FADE_IN:
                Show(Share(time, times.FadeInScale), Share(time, times.FadeInEmitting));
                break;
            case PLAY_STATE.LIFE when times.Life == 0f:
                UseMovementLifetime();
                break;
            case PLAY_STATE.LIFE when over:
                StateToFadeOut();
                break;
            case PLAY_STATE.FADE_OUT when over:
                StateToStop();
                break;
            case PLAY_STATE.FADE_OUT:
                float faded = time - (stateEnd - times.FadeOut);
                Show(1f - Share(faded, times.FadeOutScale, never: 0f), 1f - Share(faded, times.FadeOutEmitting, never: 0f));
                break;
        }
    }

    /// <summary>Without a set duration, the effect lasts as long as its animation; looping ones never end.</summary>
    void UseMovementLifetime()
    {
        if (Object.Get<Animator>() is not { Length: > 0f, Loops: false } movement) return;
        stateEnd += movement.Length;
        times = times with { Life = movement.Length };
    }

    static float Share(float passed, float whole, float never = 1f) => whole > 0f ? Math.Clamp(passed / whole, 0f, 1f) : never;

    void Show(float size, float emission)
    {
        size *= scale;
        Transform.LocalScale = initScale * size;
        foreach (Whole part in emitters)
            (part.Emitter.Rate, part.Emitter.StartSize, part.Emitter.VelocityScale) =
                (part.Rate * emission, part.Size * size, part.Stretch * size);
    }
}
