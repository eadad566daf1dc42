using System.Collections;

namespace Plumefrolic;

/// <summary>The local copy of another player's gauge. It starts when the view stands still, and stops where that player pressed.</summary>
sealed class WatchedGauge(CPlayer golfer)
{
    /// <summary>The delay before the gauge starts, so that the view can come to rest.</summary>
    const float OBSERVE_GAUGE_DELAYTIME = 0.2f;

    /// <summary>The longest delay of the shot if the cursor never reaches the pressed position.</summary>
    const float OBSERVE_SHOT_MAXDELAY = 0.5f;

    public bool IsAimVisible => golfer is { m_bMain: true, PlayerState: PLAYERSTATE.PS_AIM };

    public bool IsGaugeVisible => golfer is { m_bMain: true, PlayerState: PLAYERSTATE.PS_ACCURACY };

    public IEnumerator GaugeStartAction()
    {
        yield return Wait.Seconds(OBSERVE_GAUGE_DELAYTIME);
        // by now, the player may have returned to aiming
        if (IsAimVisible && golfer.remoteChoices.IsSwinging) golfer.ShotButtonAction(observeshot: true);
    }

    public IEnumerator GaugeCancelAction()
    {
        yield return Wait.Seconds(OBSERVE_GAUGE_DELAYTIME);
        if (golfer.m_bMain) golfer.ShotCancelAction(observeshot: true);
    }

    public IEnumerator CrushAction(float cursortime, eIMPACT_ZONE impactzone)
    {
        while (IsCursorBefore(cursortime)) yield return null;
        if (!IsGaugeVisible) yield break;
        golfer.Swing = new Swing(golfer) { m_fCrushZoneRatio = golfer.Swing.UpgradedRatio };
        golfer.Swing.m_sCrushList.Add(impactzone);
        CGauge.Instance.SetCursorTime(cursortime);
        CGauge.Instance.CatchImpactZone(randomgauge: false); // an upgraded press stays on the same side
        golfer.SetState(PLAYERSTATE.PS_CRUSH);
    }

    public IEnumerator ShotInputAction(float cursortime, eIMPACT_ZONE impactzone)
    {
        while (IsCursorBefore(cursortime)) yield return null;
        if (!IsGaugeVisible && golfer is not { m_bMain: true, PlayerState: PLAYERSTATE.PS_CRUSH }) yield break;
        CGauge gauge = CGauge.Instance;
        gauge.SetCursorTime(cursortime);
        (gauge.m_fImpactTime, gauge.m_eImpactZone) = (cursortime, impactzone);
        golfer.ShotButtonAction(observeshot: true);
    }

    /// <summary>Waits for the gauge if it is still running when the shot arrives.</summary>
    public IEnumerator ShotStartAction()
    {
        float deadline = Clock.Time + OBSERVE_SHOT_MAXDELAY;
        while (IsGaugeVisible && CGauge.Instance.m_bGaugeRunState && Clock.Time < deadline) yield return null;
        if (golfer.m_bMain) golfer.StartObserveShot();
    }

    /// <summary>Whether the gauge is still moving towards the position where it was stopped. The last step doesn't go beyond it.</summary>
    bool IsCursorBefore(float cursortime)
    {
        CGauge gauge = CGauge.Instance;
        float cursor = gauge.GetCursorTime();
        return IsGaugeVisible && gauge.m_bGaugeRunState && gauge.m_bGaugeMoveRight
            && cursor > cursortime - (cursor - gauge.BeforeCursorTime);
    }
}
