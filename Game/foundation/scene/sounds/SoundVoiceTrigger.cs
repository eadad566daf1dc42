namespace Plumefrolic;

/// <summary>Plays a voice line.</summary>
public sealed class SoundVoiceTrigger : SoundTriggerBase
{
    /// <summary>Builds the clip's name from the speaker, the line and its number, as in "D01_Hello_03".</summary>
    public bool m_combineClipName;
    public string m_modelingName = "";
    public uint m_soundNumber = 1;

    protected override void Play(SoundManager sounds) =>
        sounds.PlayVoice(m_combineClipName ? $"{m_modelingName}_{m_clipName}_{m_soundNumber:00}" : m_clipName, m_volume);

    protected override void Stop(SoundManager sounds) => sounds.StopVoice(m_fadingTime);
}
