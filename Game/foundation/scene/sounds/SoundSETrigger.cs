namespace Plumefrolic;

/// <summary>Plays a sound effect, either once and to its end, or as long as the switch is on.</summary>
public sealed class SoundSETrigger : SoundTriggerBase
{
    public bool m_isLoop;

    protected override void Play(SoundManager sounds)
    {
        if (m_isLoop) sounds.PlayGameSELoop(m_clipName, m_volume);
        else sounds.PlayGameSE(m_clipName, m_volume);
    }

    protected override void Stop(SoundManager sounds)
    {
        if (m_isLoop) sounds.StopGameSELoop(m_clipName, m_fadingTime);
    }
}
