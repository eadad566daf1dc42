namespace Plumefrolic;

/// <content>The caddie's animations, with their effects and voice.</content>
public sealed partial class CPet
{
    const float VoiceInterval = 1f;

    static readonly string[] m_sAnimationName =
        [.. Enumerable.Range(0, (int)PETANIMATION.PA_COUNT).Select(ani => CUtil.GetPetAnimationStateName((PETANIMATION)ani))];

    readonly Dictionary<PETANIMATION, double> m_sAnimationVoiceTimeDic = [];
    PETANIMATION m_eCurAnimation = PETANIMATION.PA_COUNT;
    float m_fCurAnimationPlayTime;
    float m_fNextAnimationTime;
    double m_fIdleStartTime;

    public double m_fAnimationVoiceTime { get; private set; } = -1;

    public PETANIMATION GetCurAnimation() => m_eCurAnimation;

    public static string GetAnimationName(PETANIMATION ani) => ani < PETANIMATION.PA_COUNT ? m_sAnimationName[(int)ani] : "";

    /// <summary>How often the current animation has been played; 1 at its first end.</summary>
    float PlayCount => m_sPetAnimator is { ClipLength: > 0f } animator ? m_fCurAnimationPlayTime / animator.ClipLength : 0f;

    bool IsFinished => PlayCount >= 1f;

    /// <summary>Seconds since the caddie was last active.</summary>
    double IdleTime => Clock.RealTime - m_fIdleStartTime;

    /// <param name="forcePlayAni">Restarts the animation if it is already playing.</param>
    public void PlayAnimation(PETANIMATION ani, bool forcePlayAni = false, float crossfadetime = 0f, bool skipvoice = false)
    {
        if (ani == PETANIMATION.PA_INGAME_IDLE03_SLEEP_READY && Room.IsBuiltInTutorialMode)
        {
            m_fIdleStartTime = Clock.RealTime; // the caddie doesn't fall asleep in the first tutorial
            return;
        }
        if (m_sPetAnimator is not { } animator || ani == m_eCurAnimation && !forcePlayAni) return;
        HideEffect(m_eCurAnimation);
        (m_eCurAnimation, m_fCurAnimationPlayTime) = (ani, 0f);
        animator.Play(GetAnimationName(ani), crossfadetime);
        m_pFacialAnimationHelper?.AnimationChangeCallback();
        MoveClones(ani);
        if (m_CPlayer is { m_bMain: true }) EffectTriggerCaddie.Instance?.PlayCaddieEffect(ani, m_ePetType);
        m_fNextAnimationTime = m_CPlayer is not null ? RandomSource.Shared.Range(5f, 10f) : RandomSource.Shared.Range(15f, 20f);
        if (ani is PETANIMATION.PA_INGAME_STAND or PETANIMATION.PA_SHOP_STAND) m_fIdleStartTime = Clock.RealTime;
        ShowEffect(ani);
        if (!skipvoice) Speak(ani);
    }

    void Speak(PETANIMATION ani, string tone = "")
    {
        if (m_CPlayer is not { } golfer) PlayAnimationVoice(ani, -1, tone);
        else if (golfer.m_bMain && !golfer.IsPutting()) PlayAnimationVoice(ani, golfer.GetAnimationVoiceTime(), tone);
    }

    /// <param name="playervoicetime">The real time at which the golfer last spoke; negative if that doesn't matter.</param>
    /// <param name="tone">The tone of the voice, if it differs from the animation's.</param>
    public void PlayAnimationVoice(PETANIMATION ani, double playervoicetime, string tone = "")
    {
        double now = Clock.RealTime;
        if (CEngine.Instance is not { m_bUsePlayerVoice: true } || IsDummy() || SoundManager.Instance is not { } sound) return;
        PETANIMATION voiceAnimation = GetVoiceAnimation(ani);
        if (m_sAnimationVoiceTimeDic.TryGetValue(voiceAnimation, out double lastTime) && now - lastTime < VoiceInterval) return;
        if (playervoicetime >= 0 && (now - playervoicetime < VoiceInterval || m_fAnimationVoiceTime >= playervoicetime)) return;
        if (sound.IsSpeaking) return;
        string clip = tone.Length > 0 ? $"VOICE_{m_eVoiceCaddie}_{tone}"
            : SoundVoiceAnimationData.Instance.GetCaddieVoiceRandom(m_eVoiceCaddie, voiceAnimation);
        if (clip.Length == 0 || !sound.PlayVoice($"{m_eVoiceCaddie}_BUNDLE/{clip}", 1f)) return;
        m_sAnimationVoiceTimeDic[voiceAnimation] = m_fAnimationVoiceTime = now;
    }

    /// <summary>A caddie uses the same lines for falling asleep and waking up everywhere.</summary>
    static PETANIMATION GetVoiceAnimation(PETANIMATION ani) => ani switch
    {
        PETANIMATION.PA_SHOP_IDLE03_SLEEP_READY or PETANIMATION.PA_INGAME_IDLE03_SLEEP_READY => PETANIMATION.PA_SHOP_IDLE03_SLEEP01,
        PETANIMATION.PA_INGAME_IDLE03_SLEEP_WAKE => PETANIMATION.PA_SHOP_IDLE03_SLEEP_WAKE,
        _ => ani,
    };
}
