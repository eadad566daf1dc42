using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// The simple round shadow between a golfer's feet, for players who prefer it to the sun's. It fades with the golfer, and when it is seen
/// from the side.
/// </summary>
public sealed class CPlayerShadow : Component
{
    const float CIRCLEPLAIN_DEFAULT_ALPHA = 0.3f;
    const float ShadowRadius = 0.4f;

    /// <summary>How steeply the camera must look down to see the full shadow.</summary>
    const float FullShadowSlope = 0.2f;

    ContactShadow shadow = null!;

    /// <summary>Whose feet it follows.</summary>
    [RuntimeOnly] public CPlayer? m_pPlayer { get; set; }

    public SHADOWTYPE m_eType { get; private set; }

    protected override void OnCreated()
    {
        shadow = Object.GetOrAdd<ContactShadow>();
        shadow.Radius = ShadowRadius;
        SetType(Options.PlayerShadowType);
    }

    public void SetType(SHADOWTYPE type)
    {
        m_eType = type;
        shadow.Enabled = false;
        foreach (MeshRenderer renderer in m_pPlayer?.m_sPlayerObject?.GetAllInChildren<MeshRenderer>(includeHidden: true) ?? [])
            renderer.CastsShadow = type == SHADOWTYPE.REALTIME;
    }

    protected override void OnLateFrame()
    {
        if (m_eType != SHADOWTYPE.CIRCLE_PLAIN || m_pPlayer is not { m_sPlayerIKObject: { } feet } golfer) return;
        shadow.Enabled = golfer.IsShow() && !golfer.IsSkillUse(SKILL.TROUBLEMASTER); // the mat lifts him off the ground
        Vector3 center = (feet.GetLeftFootPosition() + feet.GetRightFootPosition()) / 2f;
        Transform.Position = center with { Y = golfer.Transform.Position.Y };
        shadow.Strength = CIRCLEPLAIN_DEFAULT_ALPHA * (golfer.m_sPlayerShaderObject?.m_fTransparency ?? 1f) * GetViewStrength();
    }

    float GetViewStrength()
    {
        if (RoundCamera.TopCamera is not { } camera) return 1f;
        Vector3 toCamera = camera.Transform.Position - Transform.Position;
        return Math.Clamp(toCamera.Y / (MathF.Max(toCamera.Length(), 0.01f) * FullShadowSlope), 0f, 1f);
    }
}
