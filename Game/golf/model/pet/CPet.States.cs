namespace Plumefrolic;

/// <content>The caddie's state, which follows that of its golfer.</content>
public sealed partial class CPet
{
    float m_fPetStateTime;

    public PETSTATE m_ePetState { get; private set; } = PETSTATE.PS_INIT;

    /// <summary>States of the golfer that don't concern the caddie change nothing.</summary>
    public void RefreshPlayerState(PLAYERSTATE playerstate)
    {
        PETSTATE state = playerstate switch
        {
            PLAYERSTATE.PS_TAG => PETSTATE.PS_TAG,
            PLAYERSTATE.PS_PUTTINTRO => PETSTATE.PS_PUTTINTRO,
            PLAYERSTATE.PS_INTRO => PETSTATE.PS_INTRO,
            PLAYERSTATE.PS_AIM => PETSTATE.PS_AIM,
            PLAYERSTATE.PS_SHOT => PETSTATE.PS_SHOT,
            PLAYERSTATE.PS_SHOTEND => PETSTATE.PS_SHOTEND,
            PLAYERSTATE.PS_TIMEOVER or PLAYERSTATE.PS_DOUBLEPAR or PLAYERSTATE.PS_PVPRESULT => PETSTATE.PS_HOLEEND,
            PLAYERSTATE.PS_HOLEIN => PETSTATE.PS_HOLEIN,
            _ => PETSTATE.PS_COUNT,
        };
        if (state != PETSTATE.PS_COUNT) SetState(state);
    }

    public void SetState(PETSTATE state)
    {
        if (state != m_ePetState) ResetAdvice();
        (m_ePetState, m_fPetStateTime) = (state, 0f);
        switch (state)
        {
            case PETSTATE.PS_PUTTINTRO or PETSTATE.PS_INTRO:
                PlayAnimation(PETANIMATION.PA_INGAME_STAND);
                SetHidden(false);
                HideComment();
                break;
            case PETSTATE.PS_AIM:
                HideComment();
                SetAimSubState(AIMSUBSTATE.IDLE);
                LookAtLie();
                break;
            case PETSTATE.PS_HOLEIN:
                PlayAnimation(PETANIMATION.PA_SWING_GOOD, crossfadetime: CrossFade);
                CheckAdvice(eCADDIE_ADVICE_SITUATION.HOLE_RESULT);
                break;
            case PETSTATE.PS_HOLEEND when m_CPlayer is not { PlayerState: PLAYERSTATE.PS_PVPRESULT }: // a match's hole may have been won
                PlayAnimation(PETANIMATION.PA_SWING_BAD, crossfadetime: CrossFade);
                break;
            case PETSTATE.PS_SHOP:
                PlayAnimation(PETANIMATION.PA_SHOP_STAND);
                break;
            case PETSTATE.PS_SHOP_LEVELUP:
                PlayAnimation(PETANIMATION.PA_SHOP_IDLE04_LVUP);
                break;
            case PETSTATE.PS_SHOP_GRADEUP:
                PlayAnimation(PETANIMATION.PA_SHOP_IDLE05_STARLVUP);
                break;
        }
    }

    /// <summary>
    /// Only the lobby's shared caddie updates itself. The caddies of several players in a menu just stand, because their sisters would get
    /// in each other's way.
    /// </summary>
    protected override void OnFrame()
    {
        if (ReferenceEquals(this, CPetManager.PetOutGameInstance())) UpdateTime(Clock.Delta);
    }

    /// <summary>Called by the golfer every frame.</summary>
    public void UpdateTime(float runtime)
    {
        m_fPetStateTime += runtime;
        if (m_sPetAnimator is not { } animator || !IsActive()) return;
        UpdateAdvice();
        m_fNextAnimationTime = MathF.Max(0f, m_fNextAnimationTime - runtime);
        m_fCurAnimationPlayTime += runtime;
        if (animator.InTransition) return;
        if (m_ePetState == PETSTATE.PS_AIM) UpdateAimIdle();
        else if (m_ePetState == PETSTATE.PS_SHOP) UpdateShopIdle();
        else if (m_ePetState == PETSTATE.PS_SHOT && m_eCurAnimation == PETANIMATION.PA_INGAME_IDLE01_TURNLOOK
            || m_eCurAnimation == PETANIMATION.PA_INGAME_IDLE04_TOUCH && IsFinished) // players may touch it while they wait for the others
            Play(PETANIMATION.PA_INGAME_STAND);
    }
}
