namespace Plumefrolic;

/// <summary>Plays music: a clip, or the music that the table lists for menus and courses.</summary>
public sealed class SoundBGMTrigger : SoundTriggerBase
{
    public bool m_isMenuCourseBGM;
    public bool m_isMenuCourseBGMLoop = true;

    /// <summary>Seconds in which a clip fades in.</summary>
    public float m_playFadingTime = 1f;

    protected override void Play(SoundManager sounds)
    {
        if (m_isMenuCourseBGM) sounds.PlayBGMForMenuAndCourse(m_clipName, m_isMenuCourseBGMLoop);
        else sounds.PlayBGM(m_clipName, m_volume, m_playFadingTime);
    }

    protected override void Stop(SoundManager sounds) => sounds.StopBGM(m_fadingTime);
}
