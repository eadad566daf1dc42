namespace Plumefrolic;

/// <content>What a press of the shot button does: it begins the swing, and stops the gauge.</content>
public partial class CPlayer
{
    GaugePicture Picture => field ??= new GaugePicture(this);

    /// <summary>The number of the gauge view that needs no second press: how well the ball is hit is left to luck.</summary>
    const int TwoStageGauge = 5;

    /// <summary>Such a swing is always a little early or late, by so many seconds.</summary>
    const float TwoStageGap = 0.1f;

    /// <param name="observeshot">The press was made elsewhere and is only shown here.</param>
    public void ShotButtonAction(bool observeshot = false)
    {
        if (!m_bResourceLoaded || Round?.IsStopUpdate() == true) return;
        switch (PlayerState)
        {
            case PLAYERSTATE.PS_AIM:
                BeginSwing(observeshot);
                break;
            case PLAYERSTATE.PS_POWER when CGauge.Instance.m_fPowerPercent > 0f:
                EndPower();
                break;
            case PLAYERSTATE.PS_ACCURACY when IsPlayedHere:
                StopGauge();
                break;
            // a recorded press that was lifted is told again as its golfer swings
            case PLAYERSTATE.PS_ACCURACY when CGauge.Instance.m_bGaugeRunState:
                CGauge.Instance.SetGaugeRunState(false);
                PlayPressSound(CGauge.Instance.m_eImpactZone);
                break;
        }
    }

    /// <summary>
    /// From anywhere else the player's first press only leads back to the golfer. The watcher sees the swing that has begun there.
    /// </summary>
    void BeginSwing(bool observeshot)
    {
        if (!Eye.IsFixedCam)
        {
            Eye.ChangeState(nameof(FixedCamera));
            if (!observeshot)
            {
                Tell(PLAYERACTION.FIXEDVIEW);
                return;
            }
        }
        Eye.CurrentCam?.EndTurn(); // a finger or a key may still hold the aim, and the others must hear of it before the gauge runs
        PlaySE("SE_Play_UI_Shot");
        SetState(PLAYERSTATE.PS_POWER);
    }

    /// <summary>A putt needs no second press.</summary>
    void EndPower()
    {
        bool lucky = !IsPutting() && Hud?.UiGauge?.GetGaugeType() == TwoStageGauge;
        if (!IsPutting() && !lucky)
        {
            Quests.Advance(eQUEST_TYPE.WAIT_START_SWING);
            SetState(PLAYERSTATE.PS_ACCURACY);
            return;
        }
        float gap = !lucky ? 0f : RandomSource.Shared.Chance(0.5f) ? TwoStageGap : -TwoStageGap;
        CGauge.Instance.SetCursorTime(CGauge.GetBarGaugeImpactTime() + gap);
        CGauge.Instance.CatchImpactZone(randomgauge: lucky);
        StartShot();
    }

    void StopGauge()
    {
        CGauge gauge = CGauge.Instance;
        if (!gauge.IsGaugeShotAble()) return;
        Swing = new Swing(this);
        Swing.SetImpactInvokeAbility();
        if (m_bMain) Hud?.UiAbilityEffect?.SetInvokeAbilityEffect(INVOKEABILITYTYPE.IMPACT);
        PlayPressSound(Swing.m_eCrushPrev);
        if (!m_bMain || Swing.m_sCrushList.Count == 0)
        {
            StartShotDirection();
            return;
        }
        SetState(PLAYERSTATE.PS_CRUSH);
        if (m_bMyPlayer && Engine.m_bUsePlayerCrushAction)
            Relay.Send(mVexaID, PLAYERACTION.CRUSH, Swing.m_sCrushList[^1], gauge.GetCursorTime());
    }

    public static void PlaySE(string name) => SoundManager.Instance?.PlayGameSE(name, 1f);

    static void PlayPressSound(eIMPACT_ZONE zone) => PlaySE(zone < eIMPACT_ZONE.NORMAL ? "SE_Play_UI_Gage_Good" : "SE_Play_UI_Gage_Nomal");

    internal void StartShotDirection()
    {
        CGauge.Instance.CatchImpactZone(randomgauge: false);
        m_AutoPlayer?.JudgePress(CGauge.Instance);
        StartShot();
    }

    /// <summary>Back to the aim, as long as the ball hasn't been struck.</summary>
    public void ShotCancelAction(bool observeshot)
    {
        if (PlayerState is not (PLAYERSTATE.PS_POWER or PLAYERSTATE.PS_ACCURACY)) return;
        SetState(PLAYERSTATE.PS_AIM);
        CGauge.Instance.IncreaseGaugeShuttleCount();
        if (!observeshot) Tell(PLAYERACTION.GAUGECANCEL);
    }
}
