namespace Plumefrolic;

/// <content>The particles in the air of a hole.</content>
public sealed partial class CTerrain
{
    CourseAir? air;
    CourseSounds? m_sAmbientSounds;

    /// <summary>Creates the particles once per scene, and turns them into the wind.</summary>
    public void LoadWindResource()
    {
        if (air == null)
        {
            if (!Assets.Exists<Template>(PathData.EFFECT_PREFAB_WIND_PATH + "EFF_EnvirWindParticle_r001")) return;
            air = new SceneObject("EFF_Environment").Add<CourseAir>();
        }
        air.FaceWind(m_sCurWindDirection, m_fCurWindSpeed);
    }

    public SceneObject? GetWindEnvironment() => air != null ? air.Wind : null;

    /// <summary>Called when a golfer steps up to a new shot.</summary>
    public void Reset()
    {
        if (CPlayerManager.CurPlayerInstance() is not { } golfer) return;
        if (air != null) air.Restart(golfer);
        if (m_sAmbientSounds != null) m_sAmbientSounds.Begin(golfer.m_sBallSourcePosition);
    }

    void StartAmbientSounds()
    {
        if (SoundManager.Instance is null) return;
        if (m_sAmbientSounds == null) m_sAmbientSounds = new SceneObject("AMBIENT_SOUND_ROOT").Add<CourseSounds>();
        m_sAmbientSounds.Begin(GetWeatherType(), _holePos);
    }

    public void TurnOffEnvironmentEffect()
    {
        if (air != null) air.Hide();
    }

    /// <summary>Once a frame, when golfers and cameras have moved.</summary>
    public void LateUpdateTime()
    {
        if (CPlayerManager.CurPlayerInstance() is not { } golfer || RoundCamera.TopCamera is not { } camera) return;
        if (air != null && !golfer.IsAfterShot()) air.Follow(camera.Transform, m_sCurWindDirection);
        if (SoundManager.Instance is { } sounds) sounds.Position = camera.Transform.Position;
        LightFace(golfer, camera);
    }
}
