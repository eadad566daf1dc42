namespace Plumefrolic;

/// <content>How the golfer is seen, and what it looks at.</content>
public partial class CPlayer
{
    public CPlayerShader? m_sPlayerShaderObject;
    public CPlayerIK? m_sPlayerIKObject;
    public CPlayerShadow? m_sPlayerShadowObject;

    public CPet? m_CPet;

    CPlayerCollider? m_sLeftCollider;
    CPlayerCollider? m_sRightCollider;

    /// <summary>How much the golfer follows the ball with its eyes: after the hit ever more.</summary>
    public float m_fLookIKRatio { get; private set; }

    public float m_fLookIKBodyRatio { get; private set; }

    public float m_fLookIKHeadRatio { get; private set; }

    public float m_fLookIKClampRatio { get; private set; }

    public void SetCollider(CPlayerCollider leftcollider, CPlayerCollider rightcollider) =>
        (m_sLeftCollider, m_sRightCollider) = (leftcollider, rightcollider);

    /// <summary>No two shots are watched in the same way.</summary>
    void StartLook()
    {
        RandomSource random = RandomSource.Shared;
        m_fLookIKBodyRatio = IsPutting() ? 0f : random.Range(0f, 0.5f);
        m_fLookIKHeadRatio = random.Range(0.5f, 1f);
        m_fLookIKClampRatio = IsPutting() ? 0f : random.Range(0.3f, 0.7f);
    }
}
