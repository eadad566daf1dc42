/*
 * Starts m_clipName as a gallery sound when the inherited m_isOn turns on, and fades it out
 * afterwards.
 */
namespace Plumefrolic;

/// <summary>Plays the sounds of the spectators.</summary>
public sealed class SoundGalleryTrigger : SoundTriggerBase
{
    protected override void Play(SoundManager sounds) => sounds.PlayGallery(m_clipName, m_volume);

    protected override void Stop(SoundManager sounds) => sounds.StopGallery(m_fadingTime);
}
