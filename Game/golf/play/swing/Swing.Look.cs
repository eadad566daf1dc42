namespace Plumefrolic;

/// <content>Makes the golfer follow the ball with its eyes, slightly differently for each shot.</content>
public sealed partial class Swing
{
    /// <summary>Whether a gesture has started since the strike, which now controls where the golfer looks.</summary>
    bool isGesturing;

    /// <summary>How strongly the golfer looks at the ball. It increases after the strike.</summary>
    public float m_fLookIKRatio { get; private set; }

    public float m_fLookIKBodyRatio { get; private set; }

    public float m_fLookIKHeadRatio { get; private set; }

    public float m_fLookIKClampRatio { get; private set; }

    public void StartLook()
    {
        isGesturing = false;
        RandomSource random = RandomSource.Shared;
        m_fLookIKBodyRatio = golfer.IsPutting() ? 0f : random.Range(0f, 0.5f);
        m_fLookIKHeadRatio = random.Range(0.5f, 1f);
        m_fLookIKClampRatio = golfer.IsPutting() ? 0f : random.Range(0.3f, 0.7f);
    }

    /// <summary>Stops looking at the ball.</summary>
    public void LookAway() => (m_fLookIKRatio, isGesturing) = (0f, true);
}
