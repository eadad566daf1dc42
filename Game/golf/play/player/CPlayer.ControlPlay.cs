using System.Collections;
using Q4.GAME;

namespace Plumefrolic;

/// <content>What players do before the ball is struck: the own one's moves are told, and others' golfers are seen to make theirs.</content>
public partial class CPlayer
{
    /// <summary>The view comes to rest before the gauge follows.</summary>
    const float OBSERVE_GAUGE_DELAYTIME = 0.2f;

    /// <summary>A press whose place the cursor never reaches holds the shot up no longer.</summary>
    const float OBSERVE_SHOT_MAXDELAY = 0.5f;

    /// <summary>So many seconds a golfer needs that plays on its own. One that has more left gets none on top.</summary>
    const float AutoTurnTime = 10f;

    static CPlayerActionManager Relay => CPlayerActionManager.Instance;

    bool IsAimSeen => m_bMain && PlayerState == PLAYERSTATE.PS_AIM;

    bool IsGaugeSeen => m_bMain && PlayerState == PLAYERSTATE.PS_ACCURACY;

    void Tell(PLAYERACTION action)
    {
        if (m_bMyPlayer) Relay.Send(mVexaID, action);
    }

    public void GAME_NOT_GAME_CONTROL_PLAY(sGAME_NOT_GAME_CONTROL_PLAY msg)
    {
        CPlayerAction action = Relay.Receive(msg);
        if (!IsPlayedHere) told = told.After(msg, action);
        // The other player's gauge may still be seen to run, but the aim has begun anew
        if (m_bMain && action.m_eAction <= PLAYERACTION.GAUGESTART) ShotCancelAction(observeshot: true);
        PLAYERACTION kind = action.m_eAction == PLAYERACTION.CRUSH && IsReplayAI ? PLAYERACTION.SHOTINPUT : action.m_eAction;
        switch (kind)
        {
            case <= PLAYERACTION.TOPVIEWMOVE when IsAimSeen && (kind <= PLAYERACTION.TOPVIEW || ForeignShots.IsOnCourse(action.m_sVector)):
                Eye.Follow(action);
                break;
            case PLAYERACTION.NORMALSKILL or PLAYERACTION.SPECIALSKILL when !IsPlayedHere && PlayerState == PLAYERSTATE.PS_AIM:
                SetObserveSkill(told.Shape, told.Special);
                break;
            case PLAYERACTION.ITEMUSE when (IsAIPlayer() || IsReplayPlayer) && PlayerState == PLAYERSTATE.PS_AIM
                || HasForNothing(action.m_nInt):
                SetSpendItem(Items.GetItem(action.m_nInt).spendInfo);
                break;
            case PLAYERACTION.GAUGESTART when IsAimSeen:
                StartRoutine(GaugeStartAction());
                break;
            case PLAYERACTION.GAUGECANCEL when m_bMain: // the gauge may not even have begun to run here
                StartRoutine(GaugeCancelAction());
                break;
            case PLAYERACTION.CRUSH when IsGaugeSeen && Engine.m_bUsePlayerCrushAction && Swing.CrushZones.Contains(action.m_eImpactZone):
                StartRoutine(CrushAction(action.m_fFloat, action.m_eImpactZone));
                break;
            case PLAYERACTION.SHOTINPUT when IsGaugeSeen || m_bMain && PlayerState == PLAYERSTATE.PS_CRUSH:
                StartRoutine(ShotInputAction(action.m_fFloat, action.m_eImpactZone));
                break;
            case PLAYERACTION.STARTAUTOPLAY or PLAYERACTION.STOPAUTOPLAY when m_bMyPlayer: // others' settings and bags are their own
                SetAutoPlay(kind == PLAYERACTION.STARTAUTOPLAY);
                break;
            case PLAYERACTION.RESERVEAUTOPLAY when m_bMyPlayer:
                Room.IsAutoPlayMode = true; // the next turn begins with it
                Hud?.GetGameUI<UIAutoPlayControl>()?.Refresh();
                break;
            case PLAYERACTION.HAVESPECIALSKILL or PLAYERACTION.GETSPECIALSKILL when GetNetPlayer() is { } participant:
                participant.GetSpecialSkill(action.m_eSpecialSkill, action.m_eSpecialSkill2,
                    participant.IsAcquiredSpecialSkillInCurrentHole());
                break;
        }
    }

    /// <summary>
    /// The server tells what others use up. Of a thing that gear or rules give for nothing, and that its player doesn't own, only this
    /// action tells.
    /// </summary>
    bool HasForNothing(int item) => !m_bMyPlayer && Room.IsShared && GetNetPlayer()?.GetSpendItemCount(item) == 0;

    IEnumerator GaugeStartAction()
    {
        yield return Wait.Seconds(OBSERVE_GAUGE_DELAYTIME);
        if (IsAimSeen && told.IsSwinging) ShotButtonAction(observeshot: true); // else its player has aimed anew meanwhile
    }

    IEnumerator GaugeCancelAction()
    {
        yield return Wait.Seconds(OBSERVE_GAUGE_DELAYTIME);
        if (m_bMain) ShotCancelAction(observeshot: true);
    }

    IEnumerator CrushAction(float cursortime, eIMPACT_ZONE impactzone)
    {
        while (IsCursorShortOf(cursortime)) yield return null;
        if (!IsGaugeSeen) yield break;
        Swing = new Swing(this) { m_fCrushZoneRatio = Swing.LiftedRatio };
        Swing.m_sCrushList.Add(impactzone);
        CGauge.Instance.SetCursorTime(cursortime);
        CGauge.Instance.CatchImpactZone(randomgauge: false); // the press rises on the side on which it fell
        SetState(PLAYERSTATE.PS_CRUSH);
    }

    IEnumerator ShotInputAction(float cursortime, eIMPACT_ZONE impactzone)
    {
        while (IsCursorShortOf(cursortime)) yield return null;
        if (!IsGaugeSeen && !(m_bMain && PlayerState == PLAYERSTATE.PS_CRUSH)) yield break;
        CGauge gauge = CGauge.Instance;
        gauge.SetCursorTime(cursortime);
        (gauge.m_fImpactTime, gauge.m_eImpactZone) = (cursortime, impactzone);
        ShotButtonAction(observeshot: true);
    }

    /// <summary>The shot itself arrives while the gauge is still seen to run.</summary>
    IEnumerator ShotStartAction()
    {
        float latest = Clock.Time + OBSERVE_SHOT_MAXDELAY;
        while (IsGaugeSeen && CGauge.Instance.m_bGaugeRunState && Clock.Time < latest) yield return null;
        if (m_bMain) StartObserveShot();
    }

    /// <summary>Whether the gauge still runs towards the place where it was stopped. The last step doesn't go beyond it.</summary>
    bool IsCursorShortOf(float cursortime)
    {
        CGauge gauge = CGauge.Instance;
        float now = gauge.GetCursorTime();
        return IsGaugeSeen && gauge.m_bGaugeRunState && gauge.m_bGaugeMoveRight && now > cursortime - (now - gauge.BeforeCursorTime);
    }

    void SetAutoPlay(bool play)
    {
        bool played = IsAutoPlaying, aims = PlayerState == PLAYERSTATE.PS_AIM;
        Room.IsAutoPlayMode = play;
        if (play)
        {
            if (m_RemainTime < AutoTurnTime) TurnStartTime = Now;
            FreeItems.TakeBackSpendItems();
        }
        AutoPlayer.IsAutoPlaying = play;
        if (played != play) ShotCancelAction(observeshot: false); // nobody stops the gauge that another has set running
        if (play && aims) SetState(PLAYERSTATE.PS_AIM);
        if (PlayerState is PLAYERSTATE.PS_AIM or PLAYERSTATE.PS_INIT) SingleRoundingSave.Instance.Save(immediate: false);
        Hud?.GetGameUI<UIAutoPlayControl>()?.Refresh();
    }
}
