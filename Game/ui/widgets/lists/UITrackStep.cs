using System.Numerics;

namespace Plumefrolic;

/// <summary>A step of a track. Its reward pops up when it first comes into view, and fades towards the track's ends.</summary>
public abstract class UITrackStep<T> : InfinityCell<T>
{
    public UIGroup m_Prize;

    protected UITrack Track => ScrollView.Object.Get<UITrack>()!;

    protected abstract bool IsClaimed { get; }

    public override void OnNormalize(float normalize, Vector2 scrollPadding)
    {
        Fade(m_Prize, normalize);
        if (m_Prize.Alpha > 0f && Track.MarkSeen(Index) && !IsClaimed) m_Prize.Object.Get<ClipPlayer>()!.Play("BADGE_OPEN");
    }
}
