using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// The soft spot on the ground between the feet of a golfer or caddie, which fades with its golfer. It stands for the whole shadow if the
/// player wants no better.
/// </summary>
public sealed class CPlayerShadow : Component
{
    const float Size = 0.4f;
    const float BesideSunShadow = 0.38f;
    const float Alone = 0.6f;

    ContactShadow spot = null!;
    float m_fTransparency = 1f;

    /// <summary>Whose feet it follows. A caddie's shadow stays where it is put.</summary>
    [Live]
    public CPlayer? m_pPlayer
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    public SHADOWTYPE m_eType { get; private set; }

    protected override void OnCreated()
    {
        spot = Object.GetOrAdd<ContactShadow>();
        SetType(Options.PlayerShadowType);
    }

    public void SetType(SHADOWTYPE type)
    {
        m_eType = type;
        Refresh();
    }

    void SetTransparency(float transparency)
    {
        if (transparency == m_fTransparency) return;
        m_fTransparency = transparency;
        Refresh();
    }

    void Refresh()
    {
        spot.Radius = m_pPlayer is null ? Size / 2f : Size;
        float strength = m_eType switch { SHADOWTYPE.CIRCLE_PLAIN => Alone, SHADOWTYPE.REALTIME => BesideSunShadow, _ => 0f };
        spot.Strength = strength * m_fTransparency;
    }

    protected override void OnLateFrame()
    {
        if (m_pPlayer?.m_sPlayerIKObject is not { } feet) return;
        spot.Enabled = m_pPlayer.IsShow();
        SetTransparency(m_pPlayer.m_sPlayerShaderObject?.m_fTransparency ?? 1f);
        Vector3 middle = (feet.GetLeftFootPosition() + feet.GetRightFootPosition()) / 2f;
        Transform.Position = middle with { Y = m_pPlayer.Transform.Position.Y };
    }
}
