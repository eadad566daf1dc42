using System.Numerics;

namespace Plumefrolic;

/// <content>Golfers that play a recorded round.</content>
public partial class CPlayer
{
    /// <summary>Whether the golfer's recorded round is being watched.</summary>
    public bool IsReplayPlayer => GetNetPlayer() is NetReplayPlayer;

    /// <summary>Whether the golfer is an opponent that follows a recording.</summary>
    public bool IsReplayAI => GetNetPlayer() is NetAIPlayer { IsReplayData: true };

    /// <summary>
    /// Whether the golfer follows its recording now. Opponents play a play-off themselves, because it isn't recorded, and so they do in a
    /// match after their recording has broken off.
    /// </summary>
    public bool UseReplayData => GetNetPlayer() is NetReplayPlayer || IsReplayAI && !Terrain.IsExtraHole()
        && (!Room.IsMatchRule || GetNetPlayer() is { ReplayDataControlClass.CurrentHoleReplayData: not null });

    /// <summary>A recorded rival that isn't shown only waits for its turn if there are turns.</summary>
    bool CanPlay => m_bMain || Room.Host.LetsRivalPlayIndependently;

    /// <summary>
    /// Whether the next shot can start: the golfer stands at the ball, has the turn in a match, and its last shot is over.
    /// </summary>
    public bool IsAwaitingShot =>
        (IsAllowShot() || PlayerState == PLAYERSTATE.PS_CRUSH) && m_playerPacketState < PLAYERSTATE.PS_SHOT && CanPlay;

    /// <summary>Starts an opponent that isn't shown as soon as the hole is open, unless it has to wait for its turn.</summary>
    public void StartHiddenOpponent()
    {
        if (!m_bMain && PlayerState == PLAYERSTATE.PS_STANDBY && CanPlay) SetState(PLAYERSTATE.PS_AIM);
    }

    /// <summary>Records the golfer and the position of a bubble or jelly, which the shot itself doesn't contain.</summary>
    void RecordStriker()
    {
        if (GetNetPlayer() is not { mRoundingRecords.mRecords.LastShotTimeline: { } stroke } participant) return;
        stroke.Golfer = participant.StrikerIndex;
        stroke.SoftThing = GetCurSkill(SKILLTYPE.SPECIAL) switch
        {
            SKILL.BUBBLESHOT => CPhysics.Instance.m_sBubblePosition,
            SKILL.JELLYSHOT => CPhysics.Instance.m_sJellyPosition,
            _ => Vector3.Zero,
        };
    }

    /// <summary>Repeats the recorded strike. The state changes immediately, before the notices arrive.</summary>
    public void ReplayStrike(ReplayPlayerShotData shot)
    {
        m_playerPacketState = PLAYERSTATE.PS_SHOT;
        Network.PushNotice(ReplayDataControl.MakeNotGameShot1(shot.ShotInfo1, mVexaID));
        Network.PushNotice(ShotReports.MakeGameNotGameShot2(this, shot.ShotInfoEx));
    }

    /// <summary>The wind of the recorded shot, which the ball needs again.</summary>
    ShotWind? RecordedWind => UseReplayData ? GetNetPlayer()?.ReplayDataControlClass?.Wind : null;

    /// <summary>Steps up to the ball as it was done in the recording.</summary>
    public void SetAIPosition(Vector3 startPosition, Vector3 targetPosition, eCLUB_TYPE clubType)
    {
        remoteChoices = remoteChoices with
        {
            BallPosition = startPosition,
            Aim = targetPosition,
            AimLength = AimLength.Place,
            Club = clubType < eCLUB_TYPE.CT_MAX ? clubType : null,
            Wind = RecordedWind,
        };
        ApplyAddress(Address.WithChoicesOf(remoteChoices) with { BallPosition = startPosition }, stepsUp: true);
    }
}
