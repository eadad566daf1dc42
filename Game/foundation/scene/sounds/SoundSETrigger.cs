namespace Plumefrolic;

/// <summary>Plays a sound effect, once or as long as the switch is on. One that plays once always plays to its end.</summary>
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
