using Q4.GAME;

namespace Plumefrolic;

/// <content>The actions of players before a strike: the local player's are sent to the others, and theirs are shown here.</content>
public partial class CPlayer
{
    /// <summary>Seconds that a golfer needs to play automatically. If more are left, the turn isn't extended.</summary>
    const float MinAutoTurnTime = 10f;

    internal WatchedGauge WatchedGauge => field ??= new WatchedGauge(this);

    void SendAction(PLAYERACTION action)
    {
        if (m_bMyPlayer) PlayerActions.Send(mVexaID, action);
    }

    public void GAME_NOT_GAME_CONTROL_PLAY(sGAME_NOT_GAME_CONTROL_PLAY msg)
    {
        CPlayerAction action = PlayerActions.Receive(msg);
        if (!IsPlayedHere) remoteChoices = remoteChoices.WithAction(msg, action);
        // The other player's gauge may still be running here, although a new aim has begun
        if (m_bMain && action.m_eAction <= PLAYERACTION.GAUGESTART) ShotCancelAction(observeshot: true);
        PLAYERACTION kind = action.m_eAction == PLAYERACTION.CRUSH && IsReplayAI ? PLAYERACTION.SHOTINPUT : action.m_eAction;
        switch (kind)
        {
            case <= PLAYERACTION.TOPVIEWMOVE when WatchedGauge.IsAimVisible
                && (kind <= PLAYERACTION.TOPVIEW || RemoteShots.IsOnCourse(action.m_sVector)):
                RoundCamera.FollowAction(action);
                break;
            case PLAYERACTION.NORMALSKILL or PLAYERACTION.SPECIALSKILL when !IsPlayedHere && PlayerState == PLAYERSTATE.PS_AIM:
                SetObserveSkill(remoteChoices.NormalSkill, remoteChoices.SpecialSkill);
                break;
            case PLAYERACTION.ITEMUSE when (IsAIPlayer() || IsReplayPlayer) && PlayerState == PLAYERSTATE.PS_AIM
                || UsesItemForFree(action.m_nInt):
                SetSpendItem(Items.GetItem(action.m_nInt).spendInfo);
                break;
            case PLAYERACTION.GAUGESTART when WatchedGauge.IsAimVisible:
                StartRoutine(WatchedGauge.GaugeStartAction());
                break;
            case PLAYERACTION.GAUGECANCEL when m_bMain: // the gauge may not have started here yet
                StartRoutine(WatchedGauge.GaugeCancelAction());
                break;
            case PLAYERACTION.CRUSH when WatchedGauge.IsGaugeVisible && GameEngine.m_bUsePlayerCrushAction
                && Swing.CrushZones.Contains(action.m_eImpactZone):
                StartRoutine(WatchedGauge.CrushAction(action.m_fFloat, action.m_eImpactZone));
                break;
            case PLAYERACTION.SHOTINPUT when WatchedGauge.IsGaugeVisible || m_bMain && PlayerState == PLAYERSTATE.PS_CRUSH:
                StartRoutine(WatchedGauge.ShotInputAction(action.m_fFloat, action.m_eImpactZone));
                break;
            case PLAYERACTION.STARTAUTOPLAY or PLAYERACTION.STOPAUTOPLAY when m_bMyPlayer: // other players have their own settings and bags
                SetAutoPlay(kind == PLAYERACTION.STARTAUTOPLAY);
                break;
            case PLAYERACTION.RESERVEAUTOPLAY when m_bMyPlayer:
                Room.IsAutoPlayMode = true; // applies from the next turn
                Hud?.GetGameUI<UIAutoPlayControl>()?.Refresh();
                break;
            case PLAYERACTION.HAVESPECIALSKILL or PLAYERACTION.GETSPECIALSKILL when GetNetPlayer() is { } participant:
                participant.GetSpecialSkill(action.m_eSpecialSkill, action.m_eSpecialSkill2,
                    participant.IsAcquiredSpecialSkillInCurrentHole());
                break;
        }
    }

    /// <summary>
    /// Whether another player uses an item for free, through gear or rules, without owning any. The server only reports items that are used
    /// up, so this action is the only notice.
    /// </summary>
    bool UsesItemForFree(int item) => !m_bMyPlayer && Room.IsShared && GetNetPlayer()?.GetSpendItemCount(item) == 0;

    void SetAutoPlay(bool play)
    {
        bool wasAutoPlaying = IsAutoPlaying, aims = PlayerState == PLAYERSTATE.PS_AIM;
        Room.IsAutoPlayMode = play;
        if (play)
        {
            if (m_RemainTime < MinAutoTurnTime) TurnStartTime = Now;
            FreeItems.TakeBackSpendItems();
        }
        AutoPlayer.IsAutoPlaying = play;
        // a gauge that was started in one mode can't be stopped in the other
        if (wasAutoPlaying != play) ShotCancelAction(observeshot: false);
        if (play && aims) SetState(PLAYERSTATE.PS_AIM);
        if (PlayerState is PLAYERSTATE.PS_AIM or PLAYERSTATE.PS_INIT) SingleRoundingSave.Instance.Save(immediate: false);
        Hud?.GetGameUI<UIAutoPlayControl>()?.Refresh();
    }
}
