namespace Plumefrolic;

/// <content>The shot button: it starts the swing and stops the gauge.</content>
public partial class CPlayer
{
    GaugeFreeze GaugeFreeze => field ??= new GaugeFreeze(this);

    /// <summary>The gauge type without a second press: the quality of the hit is random.</summary>
    const int TwoStageGaugeType = 5;

    /// <summary>The seconds by which such a swing is always early or late.</summary>
    const float TwoStagePressOffset = 0.1f;

    /// <param name="observeshot">Whether the press was made elsewhere and is only shown here.</param>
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
            // an upgraded press of a recording is repeated during the golfer's swing
            case PLAYERSTATE.PS_ACCURACY when CGauge.Instance.m_bGaugeRunState:
                CGauge.Instance.SetGaugeRunState(false);
                PlayPressSound(CGauge.Instance.m_eImpactZone);
                break;
        }
    }

    /// <summary>
    /// If the view is elsewhere, the player's first press only returns to the golfer. For a watcher, the swing has already begun there.
    /// </summary>
    void BeginSwing(bool observeshot)
    {
        if (!RoundCamera.IsFixedCam)
        {
            RoundCamera.ChangeState(nameof(FixedCamera));
            if (!observeshot)
            {
                SendAction(PLAYERACTION.FIXEDVIEW);
                return;
            }
        }
        // a finger or key may still hold the aim, which must be sent to the others before the gauge runs
        RoundCamera.CurrentCam?.ReleaseAim();
        PlaySE("SE_Play_UI_Shot");
        SetState(PLAYERSTATE.PS_POWER);
    }

    /// <summary>Ends the power stage. A putt needs no second press.</summary>
    void EndPower()
    {
        bool isRandom = !IsPutting() && Hud?.UiGauge?.GetGaugeType() == TwoStageGaugeType;
        if (!IsPutting() && !isRandom)
        {
            Quests.Advance(eQUEST_TYPE.WAIT_START_SWING);
            SetState(PLAYERSTATE.PS_ACCURACY);
            return;
        }
        float gap = !isRandom ? 0f : RandomSource.Shared.Chance(0.5f) ? TwoStagePressOffset : -TwoStagePressOffset;
        CGauge.Instance.SetCursorTime(CGauge.GetBarGaugeImpactTime() + gap);
        CGauge.Instance.CatchImpactZone(randomgauge: isRandom);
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
        if (m_bMyPlayer && GameEngine.m_bUsePlayerCrushAction)
            PlayerActions.Send(mVexaID, PLAYERACTION.CRUSH, Swing.m_sCrushList[^1], gauge.GetCursorTime());
    }

    public static void PlaySE(string name) => SoundManager.Instance?.PlayGameSE(name, 1f);

    static void PlayPressSound(eIMPACT_ZONE zone) => PlaySE(zone < eIMPACT_ZONE.NORMAL ? "SE_Play_UI_Gage_Good" : "SE_Play_UI_Gage_Nomal");

    internal void StartShotDirection()
    {
        CGauge.Instance.CatchImpactZone(randomgauge: false);
        m_AutoPlayer?.JudgePress(CGauge.Instance);
        StartShot();
    }

    /// <summary>Returns to the aim if the ball hasn't been struck yet.</summary>
    public void ShotCancelAction(bool observeshot)
    {
        if (PlayerState is not (PLAYERSTATE.PS_POWER or PLAYERSTATE.PS_ACCURACY)) return;
        SetState(PLAYERSTATE.PS_AIM);
        CGauge.Instance.IncreaseGaugeShuttleCount();
        if (!observeshot) SendAction(PLAYERACTION.GAUGECANCEL);
    }
}
