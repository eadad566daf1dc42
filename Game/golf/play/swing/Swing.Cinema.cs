namespace Plumefrolic;

/// <content>Swings in story scenes, which can start in the middle and have another speed.</content>
public sealed partial class Swing
{
    public void BeginAt(float seconds) => (m_fSwingTime, m_bUpSwing) = (seconds, seconds <= GetTopSwingTime());

    /// <param name="from">The seconds of the upswing or downswing to skip.</param>
    public void Play(CinemaShot shot, float from)
    {
        bool rises = m_bUpSwing;
        if (rises) PlayUpSwingAnimation(crossFade: false);
        else PlayDownSwingAnimation(crossFade: false);
        if (golfer.m_sPlayerAnimator is not { } animator) return;
        float speed = animator.Speed;
        PLAYERANIMATION swing = rises ? GetUpSwingAnimation() : GetDownSwingAnimation();
        if (from > 0f && golfer.AnimationLength > 0f)
            golfer.PlayAnimation(swing, crossfade: false, replay: true, normalizedtime: from * speed / golfer.AnimationLength);
        animator.Speed = speed * shot.SwingSpeed;
    }

    /// <returns>Whether the club hits the ball.</returns>
    public bool Update(CinemaShot shot, float runtime)
    {
        runtime *= shot.SwingSpeed;
        m_fSwingTime += runtime;
        PlaySwingSounds(runtime);
        if (m_bUpSwing && m_fSwingTime >= GetTopSwingTime())
        {
            m_bUpSwing = false;
            Play(shot, from: 0f);
        }
        return HitsBall(runtime);
    }
}
