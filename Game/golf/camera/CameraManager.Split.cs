/*
 * Runs the split as a timed state: StartScreenSplit resets clock and ratio, UpdateTime advances
 * them each frame while there is a current golfer, and the split closes on timeout or through
 * EndScreenSplit.
 */
namespace Q4;

/// <content>Splits the screen during a long putt, to show the nervous golfer beside the rolling ball.</content>
public sealed partial class CameraManager
{
    /// <summary>
    /// Counts from the start, opening included, so a slower opening leaves less time fully open.
    /// </summary>
    float m_fSplitTime;
    float m_fCurSplitTimeRatio;

    public bool m_bSplitScreenMode { get; private set; }

    /// <summary>How far the split has opened, from 0 to 1.</summary>
    public float GetCurScreenSplitRatio() => m_fCurSplitTimeRatio;

    public void StartScreenSplit()
    {
        (m_bSplitScreenMode, m_fSplitTime, m_fCurSplitTimeRatio) = (true, 0f, 0f);
        ShowCutIn(true);
        SoundManager.Instance?.PlayGameSE("SE_play_putter_ani", 1f);
    }

    static void ShowCutIn(bool isVisible)
    {
        if (UIWindowManager.Instance?.InGame?.GetGameUI<UIPlayerHSplit>() is { } cutIn) cutIn.IsActive = isVisible;
    }

    /// <summary>
    /// Leaves the ratio at its last value until the next start resets it.
    /// </summary>
    public void EndScreenSplit()
    {
        if (!m_bSplitScreenMode) return;
        m_bSplitScreenMode = false;
        ShowCutIn(false);
    }

    void UpdateScreenSplit(float runtime)
    {
        if (!m_bSplitScreenMode) return;
        CEngine engine = CEngine.Instance!;
        m_fSplitTime += runtime;
        if (m_fCurSplitTimeRatio < 1f)
        {
            m_fCurSplitTimeRatio = CUtil.SpringDamp(m_fCurSplitTimeRatio, 1f, engine.m_fSplitSpring, runtime);
            // The timeout is checked only at exactly 1, so 0.992 becomes 1 and the next frame
            // checks it.
            if (m_fCurSplitTimeRatio > 0.99f) m_fCurSplitTimeRatio = 1f;
        }
        else if (m_fSplitTime > engine.m_fSplitTime) EndScreenSplit();
    }
}
