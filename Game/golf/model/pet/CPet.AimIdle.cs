namespace Plumefrolic;

/// <content>
/// The caddie's behaviour while its golfer aims. After each pause it does something sillier, and in the end it falls asleep.
/// </content>
public sealed partial class CPet
{
    const float CrossFade = 0.2f;

    AIMSUBSTATE m_eAimSubState = AIMSUBSTATE.MAX;

    /// <summary>Starts a step of the idle behaviour. The HUD uses it to make the caddie spin when it is touched.</summary>
    public void SetAimSubState(AIMSUBSTATE state)
    {
        m_eAimSubState = state;
        (PETANIMATION ani, float fade) = state switch
        {
            AIMSUBSTATE.IDLE => (PETANIMATION.PA_INGAME_STAND, 0f),
            AIMSUBSTATE.SHIVER => (PETANIMATION.PA_SHOP_IDLE01, CrossFade),
            AIMSUBSTATE.CHEER => (PETANIMATION.PA_INGAME_IDLE02_CHEER01, CrossFade),
            AIMSUBSTATE.JUMP => (PETANIMATION.PA_SHOP_IDLE02, CrossFade),
            AIMSUBSTATE.TURNLOOK => (PETANIMATION.PA_INGAME_IDLE01_TURNLOOK, 0f),
            AIMSUBSTATE.WASHUP => (PETANIMATION.PA_INGAME_IDLE05, 0f),
            AIMSUBSTATE.FIGHTING => (PETANIMATION.PA_INGAME_IDLE02_CHEER01, 0f),
            AIMSUBSTATE.SLEEP => (PETANIMATION.PA_INGAME_IDLE03_SLEEP_READY, 0f),
            AIMSUBSTATE.TOUCHSPIN => (PETANIMATION.PA_INGAME_IDLE04_TOUCH, 0f),
            _ => (PETANIMATION.PA_COUNT, 0f),
        };
        if (ani != PETANIMATION.PA_COUNT) PlayAnimation(ani, crossfadetime: fade);
    }

    void Play(PETANIMATION ani) => PlayAnimation(ani, crossfadetime: CrossFade);

    void UpdateAimIdle()
    {
        switch (m_eAimSubState)
        {
            case AIMSUBSTATE.IDLE when m_ePetType == CaddieWithSisters:
                if (IdleTime > 6.0 && m_fPetStateTime > 6f && m_fPetTransparency == 1f) SetAimSubState(AIMSUBSTATE.SHIVER);
                break;
            case AIMSUBSTATE.IDLE when IdleTime > 2.66:
                SetAimSubState(AIMSUBSTATE.TURNLOOK);
                break;
            case AIMSUBSTATE.ADVICE when m_eCurAnimation != PETANIMATION.PA_INGAME_STAND:
                if (IsFinished) Play(PETANIMATION.PA_INGAME_STAND);
                break;
            case AIMSUBSTATE.ADVICE when IdleTime > 2.66:
                SetAimSubState(m_ePetType == CaddieWithSisters ? AIMSUBSTATE.SHIVER : AIMSUBSTATE.TURNLOOK);
                break;
            case AIMSUBSTATE.SHIVER when IsFinished:
                SetAimSubState(AIMSUBSTATE.CHEER);
                break;
            case AIMSUBSTATE.CHEER when PlayCount > 4f:
                SetAimSubState(AIMSUBSTATE.JUMP);
                break;
            case AIMSUBSTATE.JUMP:
                UpdateJump();
                break;
            case AIMSUBSTATE.TURNLOOK:
                UpdateLookAround();
                break;
            case AIMSUBSTATE.WASHUP when m_eCurAnimation == PETANIMATION.PA_INGAME_IDLE05:
                if (IsFinished) Play(PETANIMATION.PA_INGAME_STAND);
                break;
            case AIMSUBSTATE.WASHUP when IdleTime > 5.32:
                SetAimSubState(AIMSUBSTATE.FIGHTING);
                break;
            case AIMSUBSTATE.FIGHTING:
                UpdateFight();
                break;
            case AIMSUBSTATE.SLEEP:
                UpdateSleep();
                break;
            case AIMSUBSTATE.TOUCHSPIN when IsFinished:
                SetAimSubState(AIMSUBSTATE.IDLE);
                break;
        }
    }

    void UpdateJump()
    {
        if (m_eCurAnimation == PETANIMATION.PA_SHOP_IDLE02 && PlayCount > 4f) Play(PETANIMATION.PA_INGAME_IDLE02_CUSION);
        else if (m_eCurAnimation == PETANIMATION.PA_INGAME_IDLE02_CUSION && IsFinished) Play(PETANIMATION.PA_INGAME_STAND);
        else if (m_eCurAnimation == PETANIMATION.PA_INGAME_STAND && IdleTime > 5.0) SetAimSubState(AIMSUBSTATE.IDLE);
    }

    void UpdateLookAround()
    {
        if (m_eCurAnimation == PETANIMATION.PA_INGAME_STAND && IdleTime > 2.66) SetAimSubState(AIMSUBSTATE.WASHUP);
        else if (!IsFinished) return;
        else if (m_eCurAnimation == PETANIMATION.PA_INGAME_IDLE01_TURNLOOK) Play(PETANIMATION.PA_SWING_NORMAL);
        else if (m_eCurAnimation == PETANIMATION.PA_SWING_NORMAL) Play(PETANIMATION.PA_INGAME_STAND);
    }

    void UpdateFight()
    {
        if (m_eCurAnimation == PETANIMATION.PA_INGAME_IDLE02_CHEER01 && IsFinished && m_fCurAnimationPlayTime > 3f)
            Play(PETANIMATION.PA_INGAME_IDLE02_CHEER02);
        else if (m_eCurAnimation == PETANIMATION.PA_INGAME_IDLE02_CHEER02 && IsFinished) Play(PETANIMATION.PA_INGAME_STAND);
        else if (m_eCurAnimation == PETANIMATION.PA_INGAME_STAND && IdleTime > 5.32) SetAimSubState(AIMSUBSTATE.SLEEP);
    }

    void UpdateSleep()
    {
        const float AwakeTime = 10f;
        if (m_eCurAnimation == PETANIMATION.PA_INGAME_IDLE03_SLEEP_WAKE)
        {
            if (IsFinished) SetAimSubState(AIMSUBSTATE.IDLE);
        }
        else if (m_eCurAnimation == PETANIMATION.PA_INGAME_IDLE03_SLEEP_READY && IsFinished)
        {
            Play(PETANIMATION.PA_INGAME_IDLE03_SLEEP01);
        }
        else if (SecondsSinceTouch < AwakeTime) Play(PETANIMATION.PA_INGAME_IDLE03_SLEEP_WAKE);
        else if (m_eCurAnimation == PETANIMATION.PA_INGAME_IDLE03_SLEEP01 && m_fNextAnimationTime <= 0f)
            Play(PETANIMATION.PA_INGAME_IDLE03_SLEEP02);
        else if (m_eCurAnimation == PETANIMATION.PA_INGAME_IDLE03_SLEEP02 && IsFinished)
            Play(PETANIMATION.PA_INGAME_IDLE03_SLEEP01);
    }
}
