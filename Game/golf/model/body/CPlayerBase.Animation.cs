namespace Plumefrolic;

/// <content>The golfer's animations, and the objects that belong to them.</content>
public partial class CPlayerBase
{
    protected const float CrossFade = 0.1f;

    static readonly string[] m_sAnimationName = [.. Enumerable.Range(0, (int)PLAYERANIMATION.PA_COUNT).Select(ani =>
        Enum.IsDefined((PLAYERANIMATION)ani) ? CUtil.GetAnimationStateName((PLAYERANIMATION)ani) : "")];

    CharacterThemeAnimation m_sCurThemeAnimation = CharacterThemeAnimation.NULL;
    CharacterNormalAnimation m_sCurNormalAnimation = CharacterNormalAnimation.NULL;

    public PLAYERANIMATION m_eCurAnimation { get; private set; } = PLAYERANIMATION.PA_COUNT;

    /// <summary>Seconds since the current animation was requested.</summary>
    public float m_fCurAnimationPlayTime { get; protected set; }

    public PLAYERANIMATION m_eLastPlayedAnimation { get; private set; } = PLAYERANIMATION.PA_COUNT;

    /// <summary>The real time at which that happened.</summary>
    public double m_fLastAnimationPlayedTime { get; private set; }

    string m_sCurAnimationName => GetAnimationName(m_eCurAnimation);

    public static string GetAnimationName(PLAYERANIMATION ani) => ani < PLAYERANIMATION.PA_COUNT ? m_sAnimationName[(int)ani] : "";

    public PLAYERANIMATION GetCurAnimation() => m_eCurAnimation;

    /// <summary>Plays an animation with everything that belongs to it: props, clubs in the right hand, effects and a voice.</summary>
    /// <param name="replay">Restarts the animation if it is already playing.</param>
    /// <param name="hastransition">For a gesture in between: the golfer then continues the previous animation, and keeps what it
    /// holds.</param>
    /// <param name="normalizedtime">The starting point in the animation, from 0 to 1.</param>
    /// <returns>False if it is already playing, or the golfer has no model.</returns>
    public virtual bool PlayAnimation(PLAYERANIMATION ani, bool crossfade, bool replay = false, bool hastransition = false,
        float normalizedtime = 0f, bool skipvoice = false)
    {
        if (!m_bResourceLoaded || ani == m_eCurAnimation && !replay) return false;
        CharacterSlotManager slots = Golfers;
        m_sCurThemeAnimation = CharacterThemeAnimation.NULL;
        if (IsThemeAnimation(ani)) m_sCurThemeAnimation = slots.GetCharacterThemeAnimation(mCharType, ani, m_nPlayerThemeAnimation);
        m_sCurNormalAnimation = CharacterNormalAnimation.NULL;
        if (m_sCurThemeAnimation.isNullOrEmpty) m_sCurNormalAnimation = slots.GetCharacterNormalAnimation(mCharType, ani);
        if (!hastransition) BeginAnimation(ani);
        m_eLastPlayedAnimation = ani;
        m_fLastAnimationPlayedTime = Clock.RealTime;
        if (m_sPlayerAnimator is not { } animator) return false;
        if (!animator.Play(GetAnimationName(ani), crossfade ? CrossFade : 0f, normalizedtime)) return false;
        if (m_sCurThemeAnimation.isNullOrEmpty)
        {
            PlayEffect(ani);
            StartMovementEffects();
        }
        if (!skipvoice) PlayAnimationVoice(ani, -1f);
        return true;
    }

    void BeginAnimation(PLAYERANIMATION ani)
    {
        DetachAdditionalObject();
        (m_eCurAnimation, m_fCurAnimationPlayTime) = (ani, 0f);
        CharacterNormalAnimation props = m_sCurThemeAnimation.isNullOrEmpty ? m_sCurNormalAnimation : m_sCurThemeAnimation;
        if (props.isNullOrEmpty)
        {
            if (this is CPlayer) RefreshClubHand(m_eClubGroup, lefthand: true);
            return;
        }
        AttachAdditionalObject();
        if (m_sCurNormalAnimation.detachment) DetachPropsAtEnd();
        if (props.clubuse == 0) HideAllClubs();
        else if (props.clubuse is 1 or 2) RefreshClubHand(m_eClubGroup, lefthand: props.clubuse == 1);
        else if (props.clubuse == 3) RefreshClubHand(eCLUB_GROUP.CG_PUTTER, lefthand: true);
    }

    void DetachPropsAtEnd()
    {
        if (m_sPlayerAnimator is not { } animator) return;
        string state = m_sCurAnimationName;
        animator.RemoveEvents(state);
        animator.AddEvent(state, float.PositiveInfinity, () =>
        {
            DetachAdditionalObject();
            m_sCurNormalAnimation = CharacterNormalAnimation.NULL;
        });
    }

    /// <summary>Whether the golfer's model has this animation.</summary>
    public bool HasAnimation(PLAYERANIMATION ani) => m_sPlayerAnimator?.HasState(GetAnimationName(ani)) == true;

    public bool IsPlayingAnimation(PLAYERANIMATION ani) => m_eCurAnimation == ani;

    public bool IsPlayingAnimation(string aniname) => m_sCurAnimationName == aniname;

    /// <summary>Whether the model is showing it now. A finished animation may have led to another one.</summary>
    public bool IsAnimatorPlayingAnimation(string aniname) => aniname.Length > 0 && m_sPlayerAnimator?.CurrentStateName == aniname;

    public bool IsAnimatorPlayingAnimation(PLAYERANIMATION ani) => IsAnimatorPlayingAnimation(GetAnimationName(ani));

    /// <summary>The length of the model's current animation in seconds, and its current time.</summary>
    public float AnimationLength => m_sPlayerAnimator?.ClipLength ?? 0f;

    public float AnimationTime => m_sPlayerAnimator?.Time ?? 0f;
}
