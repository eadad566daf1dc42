using System.Numerics;

namespace Q4.effect;

/// <summary>
/// A burst, glow or trail with a life of its own: it grows, lasts, dies out and stops. Then it hides, to be used again.
/// </summary>
public sealed class Effect : Component
{
    /// <summary>How a part of it looks when it is whole.</summary>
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

    /// <summary>Remembers how the effect is laid out, and where it belongs while nobody needs it.</summary>
    public void InitParentTransform()
    {
        (initPosition, initRotation, initScale) = (Transform.LocalPosition, Transform.LocalRotation, Transform.LocalScale);
        InitParticleInfo();
        Object.GetOrAdd<EffectRecycleCollect>().InitParentTransform();
    }

    public void InitParticleInfo()
    {
        emitters.Clear();
        foreach (ParticleSystem emitter in Object.GetAllBelow<ParticleSystem>(hidden: true))
            emitters.Add(new Whole(emitter, emitter.Rate, emitter.StartSize, emitter.VelocityScale));
    }

    /// <summary>Begins anew, below its present parent.</summary>
    /// <param name="place">Without one, and a rotation, it is where its template has it.</param>
    internal void Begin(in EffectTimes times, float scale, Vector3? place, Quaternion? rotation)
    {
        (this.times, this.scale) = (times, scale);
        bool placed = place is not null && rotation is not null;
        Transform.LocalPosition = placed ? place!.Value : initPosition;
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

    /// <summary>Lets it die out now, whatever time it had left.</summary>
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
                LiveAsLongAsItMoves();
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

    /// <summary>Without a time of its own it lasts as long as its movement; one that goes round has no end.</summary>
    void LiveAsLongAsItMoves()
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
