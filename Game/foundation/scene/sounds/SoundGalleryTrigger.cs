namespace Plumefrolic;

/// <summary>Lets the spectators be heard.</summary>
public sealed class SoundGalleryTrigger : SoundTriggerBase
{
    protected override void Play(SoundManager sounds) => sounds.PlayGallery(m_clipName, m_volume);

    protected override void Stop(SoundManager sounds) => sounds.StopGallery(m_fadingTime);
}
