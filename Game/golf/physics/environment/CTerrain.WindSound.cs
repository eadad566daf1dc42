namespace Plumefrolic;

/// <content>The sound of the wind.</content>
public sealed partial class CTerrain
{
    string m_sWindSound = "";

    /// <summary>The stronger the wind, the fuller its sound.</summary>
    public void PlayWindSound()
    {
        string clip = m_fCurWindSpeed switch { >= 7f => "SE_wind_hard", >= 4f => "SE_wind_nom", >= 1f => "SE_wind_soft", _ => "" };
        if (clip == m_sWindSound) return;
        StopWindSound();
        m_sWindSound = clip;
        if (clip.Length > 0) SoundManager.Instance?.PlayGameSELoop(clip, 1f);
    }

    public void StopWindSound()
    {
        if (m_sWindSound.Length > 0) SoundManager.Instance?.StopGameSELoop(m_sWindSound, 0f);
        m_sWindSound = "";
    }
}
