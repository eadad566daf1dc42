namespace Plumefrolic;

/// <summary>Wings that a golfer wears. They are folded away until it has come to rest, and then spread.</summary>
public sealed class CPlayerBackWing : Component
{
    const float CrossFade = 0.1f;
    const string Controller = PathData.CHARACTER_COMMON_PATH + "BackWing_Animator";

    static readonly string[] m_sAnimationName = Enum.GetNames<PLAYERBACKWINGANIMATION>()[..(int)PLAYERBACKWINGANIMATION.COUNT];

    Animator? m_sAnimator;

    protected override void OnCreated()
    {
        m_sAnimator = Object.Get<Animator>();
        if (m_sAnimator is null) return;
        if (ResourceLoader.Load<AnimatorController>(Controller) is { } controller) m_sAnimator.Controller = controller;
        Show(false);
    }

    public static string GetAnimationName(PLAYERBACKWINGANIMATION ani) =>
        ani < PLAYERBACKWINGANIMATION.COUNT ? m_sAnimationName[(int)ani] : "";

    public bool HasAnimator() => m_sAnimator is not null;

    public bool IsShow() => Object.ActiveInScene;

    public void Show(bool show) => Object.Active = show;

    public bool PlayAnimation(PLAYERBACKWINGANIMATION ani, bool crossfade) =>
        m_sAnimator?.Play(GetAnimationName(ani), crossfade ? CrossFade : 0f) == true;

    /// <summary>Spreads folded wings.</summary>
    public void Appear()
    {
        if (Object.Active) return;
        Show(true);
        PlayAnimation(PLAYERBACKWINGANIMATION.APPEAR, crossfade: false);
    }

    public void PauseCurAnimation() => Pause(true);

    public void ResumeCurAnimation() => Pause(false);

    void Pause(bool paused)
    {
        if (m_sAnimator is { } animator) animator.Speed = paused ? 0f : 1f;
    }
}
