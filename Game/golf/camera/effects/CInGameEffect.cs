using System.Numerics;

namespace Plumefrolic;

/// <summary>One effect of the hole's template, ready to be shown.</summary>
sealed class CInGameEffect
{
    const string DivotMaterial = "divot_ground";

    readonly List<ParticleSystem> m_sParticleSystems;

    /// <summary>The original size of each emitter.</summary>
    readonly float[] startSizes;
    readonly List<TrailRenderer> m_sTrailRenderer;
    readonly Quaternion m_sDefaultRotation;
    readonly Material? m_sShotDivotGroundMat;
    readonly float m_fShotDivotGroundAlpha;

    public CInGameEffect(SceneObject effectObject)
    {
        m_sObject = effectObject;
        m_sDefaultRotation = effectObject.Transform.Rotation;
        m_sParticleSystems = effectObject.GetAllInChildren<ParticleSystem>(includeHidden: true);
        startSizes = [.. m_sParticleSystems.Select(static particles => particles.StartSize)];
        m_sTrailRenderer = effectObject.GetAllInChildren<TrailRenderer>(includeHidden: true);
        foreach (MeshRenderer renderer in effectObject.GetAllInChildren<MeshRenderer>(includeHidden: true))
        {
            if (renderer.Materials is not [{ } material, ..] || !material.Name.Contains(DivotMaterial, StringComparison.Ordinal)) continue;
            renderer.Materials = [m_sShotDivotGroundMat = material.Copy()];
            m_fShotDivotGroundAlpha = material.Color.A;
            break;
        }
    }

    public SceneObject m_sObject { get; }

    public bool m_bPlaying { get; private set; }

    /// <param name="scale">The scale of its particles.</param>
    public void Play(Vector3 point, float scale)
    {
        m_sObject.Transform.Position = point;
        m_sObject.Active = m_bPlaying = true;
        for (int i = 0; i < startSizes.Length; i++)
        {
            ParticleSystem particles = m_sParticleSystems[i];
            particles.StartSize = startSizes[i] * scale;
            particles.Stop();
            particles.Clear();
            particles.Play();
        }
    }

    public void Stop() => m_sObject.Active = m_bPlaying = false;

    /// <summary>In degrees about the vertical axis, relative to the template.</summary>
    public void TurnTo(float yaw) => m_sObject.Transform.Rotation = Turn.About(Vector3.UnitY, yaw) * m_sDefaultRotation;

    /// <summary>Aligns it with the ground.</summary>
    public void AlignToGround(Vector3 normal) => m_sObject.Transform.Rotation = Turn.Between(Vector3.UnitY, normal) * m_sDefaultRotation;

    /// <summary>The depth of the divot, from 0 to 1.</summary>
    public void SetDivot(float depth)
    {
        if (m_sShotDivotGroundMat is { } ground) ground.Color = ground.Color.WithAlpha(m_fShotDivotGroundAlpha * depth);
    }

    public void SetTrailTime(float seconds)
    {
        foreach (TrailRenderer trail in m_sTrailRenderer)
            if (trail.Lifetime != seconds) trail.Lifetime = seconds;
    }
}
