using System.Collections;
using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Plays a golfer's shots automatically, for the computer or for a player who would rather watch. It looks around, swings and stops the
/// gauge like a player, so other classes need no special handling. The result is decided before the swing.
/// </summary>
public sealed class CAutoPlayer : Component
{
    /// <summary>Seconds in which the ball's lie is shown.</summary>
    const float LieViewTime = 1f;

    /// <summary>Seconds in the view from above before the aim moves, and again after it.</summary>
    const float OverheadViewTime = 2f;

    /// <summary>Seconds in which the golfer is shown at the ball before the swing.</summary>
    const float GolferViewTime = 2f;

    /// <summary>Seconds after which the gauge is stopped anyway, if the cursor never reaches the planned position.</summary>
    const float MaxSwingTime = 8f;

    AutoShotPlan? plan;
    CPlayer? golfer;
    Routine? routine;
    Strike? plannedStrike;

    CPlayer Player => golfer ??= Object.Get<CPlayer>()!;

    public bool IsAutoPlaying
    {
        get => routine is not null;
        set
        {
            routine?.Stop();
            routine = null;
            plannedStrike = null;
            if (value) CancelSpecialSkill();
            if (value && !Room.IsObserverMode && Player.IsPlayedHere) routine = StartRoutine(AutoCoroutine());
            if (Room.GetPlayerByVexaID(Player.mVexaID) is { } participant) participant.IsAutoPlaying = IsAutoPlaying;
            Player.OnAutoPlayChanged();
        }
    }

    /// <summary>Plans the next shot again, because the last plan was for another position.</summary>
    public void DiscardPlan()
    {
        if (routine is null || Player.PlayerState != PLAYERSTATE.PS_AIM) return;
        routine.Stop();
        plannedStrike = null;
        routine = StartRoutine(AutoCoroutine());
    }

    /// <summary>Returns the planned shot once; null for a golfer controlled by a player.</summary>
    public Strike? TakePlannedStrike()
    {
        Strike? planned = plannedStrike;
        plannedStrike = null;
        return planned;
    }

    /// <summary>
    /// Judges the press as planned, even if the cursor never reached that position. If abilities have changed the shot, the plan no longer
    /// applies.
    /// </summary>
    public void JudgePress(CGauge gauge)
    {
        if (plannedStrike is not { } planned) return;
        if (Player.Swing.m_sCrushList.Count > 0 || Player.GetCurSkill(SKILLTYPE.SPECIAL) != planned.SpecialSkill) plannedStrike = null;
        else gauge.m_eImpactZone = planned.ImpactZone;
    }

    /// <summary>
    /// Whether automatic play waits because the player takes a break or is asked whether to close the game. If a clock is running, the
    /// round continues.
    /// </summary>
    internal static bool IsPaused => !Room.IsVersusRule && UIWindowManager.Instance is { } windows
        && (windows.GetPopup<UIPauseWindow>() is not null || windows.GetPopup<UIPopupQuit>() is not null);

    bool IsAimVisible => Player is { m_bMain: true, PlayerState: PLAYERSTATE.PS_AIM };

    bool CanShoot => IsAimVisible && GameEngine.IsHoleStart() && !IsPaused;

    IEnumerator AutoCoroutine()
    {
        while (true)
        {
            yield return null;
            if (!CanShoot) continue;
            yield return Wait.Seconds(LieViewTime);
            if (!CanShoot) continue;
            plan ??= new AutoShotPlan(Player);
            Address previousAddress = Player.Address;
            for (IEnumerator planning = plan.PlanShot(); CanShoot && planning.MoveNext();) yield return null;
            if (!CanShoot) continue;
            LogManager.Instance.CustomLog(eLOG_TITLE.AI,
                $"{Player.m_sPlayerName}: {plan.Zone}, to {CUtil.GetVectorStr(plan.StopPosition)}, {plan.StopLie}");
            if (!Player.IsPutting()) yield return ShowAim(previousAddress);
            if (!CanShoot) continue;
            plannedStrike = plan.Strike;
            Player.ShotButtonAction();
            while (Player.PlayerState is PLAYERSTATE.PS_POWER or PLAYERSTATE.PS_ACCURACY)
            {
                yield return null;
                if (Player.PlayerState == PLAYERSTATE.PS_ACCURACY && !IsPaused) StopGauge(plan);
            }
        }
    }

    /// <summary>Shows from above how the aim moves to its place.</summary>
    IEnumerator ShowAim(Address previousAddress)
    {
        CameraManager cameraManager = RoundCamera;
        Address plannedAddress = Player.Address;
        Player.ApplyAddress(previousAddress);
        cameraManager.ChangeState(nameof(QuarterViewCamera));
        yield return Wait.Seconds(OverheadViewTime);
        if (!IsAimVisible) yield break; // the round has continued without this stroke, or is over
        Vector3 point = plan!.Strike.Target;
        (cameraManager.CurrentCam as QuarterViewCamera)?.ObserverDragAndPinch(point, Vector3.Distance(cameraManager.m_sCurPos, point),
            forward: 0f, right: 0f);
        yield return Wait.Seconds(OverheadViewTime);
        if (!IsAimVisible) yield break;
        Player.ApplyAddress(plannedAddress);
        cameraManager.ChangeState(nameof(FixedCamera));
        yield return Wait.Seconds(GolferViewTime);
    }

    void StopGauge(AutoShotPlan shotPlan)
    {
        CGauge gauge = CGauge.Instance;
        if (!gauge.IsGaugeShotAble()) return;
        float cursorTime = gauge.GetCursorTime(shotPlan.Zone, shotPlan.ZoneRatio, shotPlan.IsEarly);
        bool isLate = Player.GetStateTime() >= MaxSwingTime;
        if (gauge.GetCursorTime() > cursorTime && !isLate) return;
        if (!isLate) gauge.SetCursorTime(cursorTime);
        Player.ShotButtonAction();
    }

    /// <summary>
    /// Cancels the chosen special skill, because automatic play must not use up the player's finds. The chosen shape is still played, and a
    /// stroke that has already begun keeps both.
    /// </summary>
    void CancelSpecialSkill()
    {
        if (Player.PlayerState > PLAYERSTATE.PS_ACCURACY || AutoSimulationManager.Instance.SimulationTable.CapsuleItemUse) return;
        Player.CancelSkill(Player.GetCurSkill(SKILLTYPE.SPECIAL));
    }
}
