using System.Collections;

namespace Plumefrolic;

/// <summary>Another player's gauge, as it runs here: it starts when the view is at rest, and stops where that player has pressed.</summary>
sealed class WatchedGauge(CPlayer golfer)
{
    /// <summary>The view comes to rest before the gauge follows.</summary>
    const float OBSERVE_GAUGE_DELAYTIME = 0.2f;

    /// <summary>A press whose place the cursor never reaches holds the shot up no longer.</summary>
    const float OBSERVE_SHOT_MAXDELAY = 0.5f;

    public bool IsAimSeen => golfer is { m_bMain: true, PlayerState: PLAYERSTATE.PS_AIM };

    public bool IsGaugeSeen => golfer is { m_bMain: true, PlayerState: PLAYERSTATE.PS_ACCURACY };

    public IEnumerator GaugeStartAction()
    {
        yield return Wait.Seconds(OBSERVE_GAUGE_DELAYTIME);
        if (IsAimSeen && golfer.told.IsSwinging) golfer.ShotButtonAction(observeshot: true); // else its player has aimed anew meanwhile
    }

    public IEnumerator GaugeCancelAction()
    {
        yield return Wait.Seconds(OBSERVE_GAUGE_DELAYTIME);
        if (golfer.m_bMain) golfer.ShotCancelAction(observeshot: true);
    }

    public IEnumerator CrushAction(float cursortime, eIMPACT_ZONE impactzone)
    {
        while (IsCursorShortOf(cursortime)) yield return null;
        if (!IsGaugeSeen) yield break;
        golfer.Swing = new Swing(golfer) { m_fCrushZoneRatio = golfer.Swing.LiftedRatio };
        golfer.Swing.m_sCrushList.Add(impactzone);
        CGauge.Instance.SetCursorTime(cursortime);
        CGauge.Instance.CatchImpactZone(randomgauge: false); // the press rises on the side on which it fell
        golfer.SetState(PLAYERSTATE.PS_CRUSH);
    }

    public IEnumerator ShotInputAction(float cursortime, eIMPACT_ZONE impactzone)
    {
        while (IsCursorShortOf(cursortime)) yield return null;
        if (!IsGaugeSeen && golfer is not { m_bMain: true, PlayerState: PLAYERSTATE.PS_CRUSH }) yield break;
        CGauge gauge = CGauge.Instance;
        gauge.SetCursorTime(cursortime);
        (gauge.m_fImpactTime, gauge.m_eImpactZone) = (cursortime, impactzone);
        golfer.ShotButtonAction(observeshot: true);
    }

    /// <summary>The shot itself arrives while the gauge is still seen to run.</summary>
    public IEnumerator ShotStartAction()
    {
        float latest = Clock.Time + OBSERVE_SHOT_MAXDELAY;
        while (IsGaugeSeen && CGauge.Instance.m_bGaugeRunState && Clock.Time < latest) yield return null;
        if (golfer.m_bMain) golfer.StartObserveShot();
    }

    /// <summary>Whether the gauge still runs towards the place where it was stopped. The last step doesn't go beyond it.</summary>
    bool IsCursorShortOf(float cursortime)
    {
        CGauge gauge = CGauge.Instance;
        float now = gauge.GetCursorTime();
        return IsGaugeSeen && gauge.m_bGaugeRunState && gauge.m_bGaugeMoveRight && now > cursortime - (now - gauge.BeforeCursorTime);
    }
}
