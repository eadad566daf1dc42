using System.Numerics;

namespace Plumefrolic;

/// <summary>Petals that drift past the golfer at address: they show where the wind blows, and how hard.</summary>
public sealed class WindPetals : Component
{
    /// <summary>They drift through a space before the eye.</summary>
    const float Ahead = 13f;
    static readonly Vector3 Space = new(18f, 6f, 14f);

    /// <summary>Even a calm lets some petals sink.</summary>
    const float Calm = 0.25f;

    ParticleSystem petals = null!;

    protected override void OnCreated()
    {
        petals = Object.Add<ParticleSystem>();
        petals.Material = Assets.Load<Material>("Effects/petal");
        (petals.MostParticles, petals.StartSize) = (60, 0.12f);
        petals.Acceleration = new Vector3(0f, -0.12f, 0f);
        petals.AlphaOverLife = new Curve(new(0f, 0f), new(0.15f, 1f), new(0.8f, 1f), new(1f, 0f));
        ParticleEmitter emitter = petals.Emitter;
        (emitter.Shape, emitter.Extent, emitter.SizeVariation) = (EmitterShape.Box, Space, 0.5f);
        (emitter.Color, emitter.OtherColor) = (Color.Parse("FFD3E0"), Color.Parse("FFF7E6"));
        (emitter.Lifetime, emitter.Rotation, emitter.Spin) = (new Vector2(3f, 5f), new Vector2(0f, 360f), new Vector2(-140f, 140f));
    }

    protected override void OnLateFrame()
    {
        bool addressed = CPlayerManager.CurPlayerInstance() is { PlayerState: >= PLAYERSTATE.PS_TEEOFF and <= PLAYERSTATE.PS_ACCURACY };
        petals.Rate = addressed ? 5f + CTerrain.Instance.m_fCurWindSpeed * 1.5f : 0f;
        if (!addressed) return;
        CTerrain terrain = CTerrain.Instance;
        CameraManager eye = CameraManager.Instance;
        Transform.Position = eye.m_sCurPos + eye.m_sCurLookVector * Ahead - terrain.m_sCurWindDirection * terrain.m_fCurWindSpeed;
        Transform.LookAt(Transform.Position + terrain.m_sCurWindDirection);
        float speed = Calm + terrain.m_fCurWindSpeed;
        petals.Emitter.Speed = new Vector2(speed * 0.8f, speed * 1.2f);
    }
}
