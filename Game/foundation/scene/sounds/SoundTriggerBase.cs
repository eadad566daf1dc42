namespace Plumefrolic;

/// <summary>Plays a sound as long as its switch is on, so that scenes need no code for sounds.</summary>
public abstract class SoundTriggerBase : Component
{
    public string m_clipName = "";
    public float m_volume = 1f;

    /// <summary>Seconds in which the sound fades out after the switch goes off.</summary>
    public float m_fadingTime;

    public bool m_isOn;

    public bool isPlayed { get; private set; }

    protected override void OnFrame() => CheckTrigger();

    public void CheckTrigger()
    {
        if (isPlayed == m_isOn || SoundManager.Instance is not { } sounds) return;
        isPlayed = m_isOn;
        if (m_isOn) Play(sounds);
        else Stop(sounds);
    }

    protected abstract void Play(SoundManager sounds);

    protected abstract void Stop(SoundManager sounds);
}
