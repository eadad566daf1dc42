namespace Plumefrolic;

/// <content>What a press of the shot button does: it begins the swing, and stops the gauge.</content>
public sealed partial class CPlayer
{
    public void ShotButtonAction()
    {
        if (Round?.IsStopUpdate() == true) return;
        switch (PlayerState)
        {
            case PLAYERSTATE.PS_AIM:
                BeginSwing();
                break;
            case PLAYERSTATE.PS_POWER when CGauge.Instance.m_fPowerPercent > 0f:
                EndPower();
                break;
            case PLAYERSTATE.PS_ACCURACY:
                StopGauge();
                break;
        }
    }

    /// <summary>From anywhere else the first press only leads back to the golfer.</summary>
    void BeginSwing()
    {
        if (!CameraManager.Instance.IsFixedCam)
        {
            CameraManager.Instance.ChangeState(nameof(FixedCamera));
            return;
        }
        PlaySE("SE_Play_UI_Shot");
        SetState(PLAYERSTATE.PS_POWER);
    }

    /// <summary>A putt needs no second press.</summary>
    void EndPower()
    {
        if (!IsPutting())
        {
            SetState(PLAYERSTATE.PS_ACCURACY);
            return;
        }
        CGauge.Instance.SetCursorTime(CGauge.GetBarGaugeImpactTime());
        CGauge.Instance.CatchImpactZone(randomgauge: false);
        StartShot();
    }

    void StopGauge()
    {
        CGauge gauge = CGauge.Instance;
        if (!gauge.IsGaugeShotAble()) return;
        gauge.CatchImpactZone(randomgauge: false);
        if (gauge.m_eImpactZone == eIMPACT_ZONE.NICE && !IsAutoPlaying) gauge.CheckGapTime(Engine.m_fGaugeNewGapTime, Clock.Delta);
        PlaySE(gauge.m_eImpactZone < eIMPACT_ZONE.NORMAL ? "SE_Play_UI_Gage_Good" : "SE_Play_UI_Gage_Nomal");
        StartShot();
    }

    /// <summary>Back to the aim, as long as the ball hasn't been struck.</summary>
    public void CancelSwing()
    {
        if (PlayerState is not (PLAYERSTATE.PS_POWER or PLAYERSTATE.PS_ACCURACY)) return;
        SetState(PLAYERSTATE.PS_AIM);
        CGauge.Instance.IncreaseGaugeShuttleCount();
    }
}
