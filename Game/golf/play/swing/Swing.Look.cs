namespace Plumefrolic;

/// <content>How the golfer follows its ball with the eyes. No two shots are watched in the same way.</content>
public sealed partial class Swing
{
    /// <summary>A gesture has begun since the strike: the golfer looks where that wants it.</summary>
    bool gestures;

    /// <summary>How much it does so: after the hit ever more.</summary>
    public float m_fLookIKRatio { get; private set; }

    public float m_fLookIKBodyRatio { get; private set; }

    public float m_fLookIKHeadRatio { get; private set; }

    public float m_fLookIKClampRatio { get; private set; }

    public void StartLook()
    {
        gestures = false;
        RandomSource random = RandomSource.Shared;
        m_fLookIKBodyRatio = golfer.IsPutting() ? 0f : random.Range(0f, 0.5f);
        m_fLookIKHeadRatio = random.Range(0.5f, 1f);
        m_fLookIKClampRatio = golfer.IsPutting() ? 0f : random.Range(0.3f, 0.7f);
    }

    /// <summary>There is something else to do.</summary>
    public void LookAway() => (m_fLookIKRatio, gestures) = (0f, true);
}
