using System.Collections;
using System.Numerics;

namespace Q4.effect;

/// <summary>
/// Sets off an effect as soon as it is shown itself: it sleeps until a trigger moves it to where the game is awake. It says which effect,
/// what that hangs on, and how long it lasts.
/// </summary>
public class EffectMaker : Component, IEffectPart
{
    /// <summary>The name of the effect among the resources.</summary>
    public string m_EffectName = "";

    /// <summary>One of <see cref="TYPE_ROOT_ATTACH"/>, with a joint if it has any.</summary>
    public string m_AttachToName = "";

    public TYPE_PLAY m_Instancing;

    /// <summary>Seconds; 0 for as long as the effect moves. An effect that is ended by others has the greatest of all numbers.</summary>
    public float m_LifeTime = float.MaxValue;

    /// <summary>Seconds until it begins.</summary>
    public float m_StartTime;

    public float m_FadeInScaleTime;
    public float m_FadeOutScaleTime;
    public float m_FadeInEmittingTime;
    public float m_FadeOutEmittingTime;

    /// <summary>Not beside the glow of a great club.</summary>
    public bool m_SkipWithMoonEffect;

    /// <summary>For bursts that are seen at once; what has ended is used again.</summary>
    readonly List<SceneObject> copies = [];

    SceneObject? m_Clone;
    Vector3? m_Position;
    Quaternion? m_Roate;
    float m_Scale = 1f;
    Routine? firing;

    /// <summary>Where the next effect begins, unless it hangs on something.</summary>
    public void SetTransform(Vector3? position, Quaternion? rotation, float scale) =>
        (m_Position, m_Roate, m_Scale) = (position, rotation, scale);

    protected override void OnEnabled() => firing = StartRoutine(Fire());

    IEnumerator Fire()
    {
        if (m_StartTime > 0f) yield return Wait.Seconds(m_StartTime);
        FireEffect();
    }

    /// <summary>Sets it off now, whether the maker is awake or not.</summary>
    public void FireEffect()
    {
        if (m_SkipWithMoonEffect && CPlayerManager.CurPlayerInstance()?.GetClubEffectLevel() > 0) return;
        if (Instancing() is not { } clone || clone.Get<Effect>() is not { } effect) return;
        Transform? holder = EffectAttach.Find(m_AttachToName);
        if (m_Instancing != TYPE_PLAY.BALLFIXED) clone.Transform.SetParent(holder ?? EffectDirector.Instance!.Transform, keepWorld: false);
        var times = new EffectTimes
        {
            Life = m_LifeTime,
            FadeInScale = m_FadeInScaleTime, FadeOutScale = m_FadeOutScaleTime,
            FadeInEmitting = m_FadeInEmittingTime, FadeOutEmitting = m_FadeOutEmittingTime,
        };
        if (holder is null) effect.Begin(times, m_Scale, m_Position, m_Roate);
        else effect.Begin(times, m_Scale, null, null);
    }

    /// <summary>The object that shows the effect: the one of the resources, or a copy.</summary>
    protected virtual SceneObject? Instancing()
    {
        if (m_Instancing == TYPE_PLAY.ONESHOT) m_Clone = FreeCopy();
        else if (m_Clone == null) m_Clone = EffectResources.GetResourceByName(m_EffectName);
        return m_Clone;
    }

    SceneObject? FreeCopy()
    {
        for (int i = copies.Count - 1; i >= 0; i--)
        {
            if (copies[i].Destroyed) copies.RemoveAt(i); // it hung on something that is gone
            else if (!copies[i].Active) return copies[i];
        }
        if (EffectResources.GetResourceByName(m_EffectName)?.Copy(null) is not { } copy) return null;
        copy.Get<Effect>()?.InitParticleInfo();
        copies.Add(copy);
        return copy;
    }

    public void CollectEffect()
    {
        firing?.Stop();
        if (m_Clone is { Active: true }) m_Clone.Get<EffectRecycleCollect>()?.CollectEffect();
    }

    public void FadeOutEffect()
    {
        firing?.Stop();
        if (m_Clone is { Active: true }) m_Clone.Get<EffectRecycleCollect>()?.FadeOutEffect();
    }
}
