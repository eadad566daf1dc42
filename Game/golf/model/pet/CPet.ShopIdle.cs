namespace Plumefrolic;

/// <content>The caddie's behaviour in menus. If the player does nothing for a long time, it dozes off.</content>
public sealed partial class CPet
{
    const float SleepDelay = 40f;

    static double SecondsSinceTouch => Clock.RealTime - (UIManager.Instance?.m_fLastTouchTime ?? 0);

    void UpdateShopIdle()
    {
        if (m_ePetType == CaddieWithSisters) UpdateDance();
        else UpdateRest();
    }

    /// <summary>The chick calls its sisters, cheers and jumps with them, and sends them home.</summary>
    void UpdateDance()
    {
        if (!IsFinished) return;
        switch (m_eCurAnimation)
        {
            case PETANIMATION.PA_SHOP_STAND when m_fNextAnimationTime <= 0f:
                Play(PETANIMATION.PA_SHOP_IDLE01);
                break;
            case PETANIMATION.PA_SHOP_IDLE01:
                Play(PETANIMATION.PA_INGAME_IDLE02_CHEER01);
                break;
            case PETANIMATION.PA_INGAME_IDLE02_CHEER01 when PlayCount > 4f:
                Play(PETANIMATION.PA_SHOP_IDLE02);
                break;
            case PETANIMATION.PA_SHOP_IDLE02 when PlayCount > 4f:
                Play(PETANIMATION.PA_INGAME_IDLE02_CUSION);
                break;
            case >= PETANIMATION.PA_SHOP_IDLE03_SLEEP_READY and <= PETANIMATION.PA_SHOP_IDLE06_SUPPORT
                or PETANIMATION.PA_INGAME_IDLE02_CUSION
                or PETANIMATION.PA_INGAME_IDLE04_TOUCH:
                Play(PETANIMATION.PA_SHOP_STAND);
                break;
        }
    }

    void UpdateRest()
    {
        bool isAsleep = m_eCurAnimation is PETANIMATION.PA_SHOP_IDLE03_SLEEP_READY or PETANIMATION.PA_SHOP_IDLE03_SLEEP01
            or PETANIMATION.PA_SHOP_IDLE03_SLEEP02;
        bool isDue = m_fNextAnimationTime <= 0f;
        if (isAsleep && UIManager.GetTouchCount() > 0) Play(PETANIMATION.PA_SHOP_IDLE03_SLEEP_WAKE);
        else if (isDue && m_eCurAnimation == PETANIMATION.PA_SHOP_IDLE03_SLEEP01) Play(PETANIMATION.PA_SHOP_IDLE03_SLEEP02);
        else if (isDue && m_eCurAnimation == PETANIMATION.PA_SHOP_STAND) Play(ChooseIdle());
        else if (!IsFinished) return;
        else if (m_eCurAnimation is PETANIMATION.PA_SHOP_IDLE03_SLEEP_READY or PETANIMATION.PA_SHOP_IDLE03_SLEEP02)
            Play(PETANIMATION.PA_SHOP_IDLE03_SLEEP01);
        else if (m_eCurAnimation is PETANIMATION.PA_SHOP_IDLE01 or PETANIMATION.PA_SHOP_IDLE02 or PETANIMATION.PA_SHOP_IDLE03_SLEEP_WAKE
            or PETANIMATION.PA_SHOP_IDLE06_SUPPORT or PETANIMATION.PA_INGAME_IDLE04_TOUCH or PETANIMATION.PA_INGAME_IDLE06_ADVICE
            or PETANIMATION.PA_SHOP_IDLE04_LVUP or PETANIMATION.PA_SHOP_IDLE05_STARLVUP)
            Play(PETANIMATION.PA_SHOP_STAND);
    }

    static PETANIMATION ChooseIdle() => SecondsSinceTouch > SleepDelay ? PETANIMATION.PA_SHOP_IDLE03_SLEEP_READY
        : RandomSource.Shared.Range(0, 2) == 0 ? PETANIMATION.PA_SHOP_IDLE01 : PETANIMATION.PA_SHOP_IDLE02;
}
