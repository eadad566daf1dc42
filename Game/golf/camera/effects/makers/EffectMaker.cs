using System.Collections;
using System.Numerics;

namespace Q4.effect;

/// <summary>
/// Starts an effect as soon as it becomes active itself, which happens when a trigger moves it. It defines the effect, what it is attached
/// to, and how long it lasts.
/// </summary>
public class EffectMaker : Component, IEffectPart
{
    /// <summary>The effect's name in <see cref="EffectResources"/>.</summary>
    public string m_EffectName = "";

    /// <summary>One of <see cref="TYPE_ROOT_ATTACH"/>, if needed with the name of a joint.</summary>
    public string m_AttachToName = "";

    public TYPE_PLAY m_Instancing;

    /// <summary>In seconds; 0 lasts as long as the effect's animation, the maximum until something else ends it.</summary>
    public float m_LifeTime = float.MaxValue;

    /// <summary>The delay in seconds.</summary>
    public float m_StartTime;

    public float m_FadeInScaleTime;
    public float m_FadeOutScaleTime;
    public float m_FadeInEmittingTime;
    public float m_FadeOutEmittingTime;

    /// <summary>Skipped if the club has a glow effect.</summary>
    public bool m_SkipWithMoonEffect;

    /// <summary>Copies for effects that play at the same time; finished ones are reused.</summary>
    readonly List<SceneObject> copies = [];

    SceneObject? m_Clone;
    Vector3? m_Position;
    Quaternion? m_Roate;
    float m_Scale = 1f;
    Routine? fireRoutine;

    /// <summary>Where the next effect starts, unless it is attached to something.</summary>
    public void SetTransform(Vector3? position, Quaternion? rotation, float scale) =>
        (m_Position, m_Roate, m_Scale) = (position, rotation, scale);

    protected override void OnEnabled() => fireRoutine = StartRoutine(Fire());

    IEnumerator Fire()
    {
        if (m_StartTime > 0f) yield return Wait.Seconds(m_StartTime);
        FireEffect();
    }

    /// <summary>Starts the effect now, even if the maker is inactive.</summary>
    public void FireEffect()
    {
        if (m_SkipWithMoonEffect && CPlayerManager.CurPlayerInstance()?.GetClubEffectLevel() > 0) return;
        if (Instancing() is not { } clone || clone.Get<Effect>() is not { } effect) return;
        Transform? parent = EffectAttach.Find(m_AttachToName);
        if (m_Instancing != TYPE_PLAY.BALLFIXED) clone.Transform.SetParent(parent ?? EffectDirector.Instance!.Transform, keepWorld: false);
        var times = new EffectTimes
        {
            Life = m_LifeTime,
            FadeInScale = m_FadeInScaleTime, FadeOutScale = m_FadeOutScaleTime,
            FadeInEmitting = m_FadeInEmittingTime, FadeOutEmitting = m_FadeOutEmittingTime,
        };
        if (parent is null) effect.Begin(times, m_Scale, m_Position, m_Roate);
        else effect.Begin(times, m_Scale, null, null);
    }

    /// <summary>The object that shows the effect: the shared one or a copy.</summary>
    protected virtual SceneObject? Instancing()
    {
        if (m_Instancing == TYPE_PLAY.ONESHOT) m_Clone = GetFreeCopy();
        else if (m_Clone == null) m_Clone = EffectResources.GetResourceByName(m_EffectName);
        return m_Clone;
    }

    SceneObject? GetFreeCopy()
    {
        for (int i = copies.Count - 1; i >= 0; i--)
        {
            if (copies[i].Destroyed) copies.RemoveAt(i); // its parent was destroyed
            else if (!copies[i].Active) return copies[i];
        }
        if (EffectResources.GetResourceByName(m_EffectName)?.Copy(null) is not { } copy) return null;
        copy.Get<Effect>()?.InitParticleInfo();
        copies.Add(copy);
        return copy;
    }

    public void CollectEffect()
    {
        fireRoutine?.Stop();
        if (m_Clone is { Active: true }) m_Clone.Get<EffectRecycleCollect>()?.CollectEffect();
    }

    public void FadeOutEffect()
    {
        fireRoutine?.Stop();
        if (m_Clone is { Active: true }) m_Clone.Get<EffectRecycleCollect>()?.FadeOutEffect();
    }
}
