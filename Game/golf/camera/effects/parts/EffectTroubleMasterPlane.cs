namespace Plumefrolic;

/// <summary>
/// The mat under a ball in a bad lie. It is there while the golfer aims, and fades as soon as the ball is struck or the map opens.
/// </summary>
public sealed class EffectTroubleMasterPlane : Component
{
    const float FADEOUTTIME = 0.5f;

    Material? m_sMaterial;
    Color m_sDefaultColor;
    float alpha;

    static bool ShouldBeVisible => RoundCamera.IsFixedCam
        && CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM or PLAYERSTATE.PS_POWER or PLAYERSTATE.PS_ACCURACY };

    protected override void OnEnabled()
    {
        if (m_sMaterial is null)
        {
            m_sMaterial = Object.Get<MeshRenderer>()?.GetOwnMaterials().FirstOrDefault();
            m_sDefaultColor = m_sMaterial?.GetColor(Material.TintColor) ?? Color.White;
        }
        Show(ShouldBeVisible ? m_sDefaultColor.A : alpha);
    }

    protected override void OnFrame()
    {
        if (ShouldBeVisible) Show(m_sDefaultColor.A);
        else if (alpha > 0f) Show(MathF.Max(0f, alpha - m_sDefaultColor.A * Clock.Delta / FADEOUTTIME));
    }

    void Show(float newAlpha)
    {
        if (newAlpha == alpha && m_sMaterial is not null && m_sMaterial.GetColor(Material.TintColor).A == newAlpha) return;
        alpha = newAlpha;
        m_sMaterial?.SetColor(Material.TintColor, m_sDefaultColor.WithAlpha(alpha));
    }
}
