using System.Numerics;

namespace Plumefrolic;

/// <content>Golfers that play a recorded round.</content>
public partial class CPlayer
{
    /// <summary>Its round is being watched.</summary>
    public bool IsReplayPlayer => GetNetPlayer() is NetReplayPlayer;

    /// <summary>It is an opponent.</summary>
    public bool IsReplayAI => GetNetPlayer() is NetAIPlayer { IsReplayData: true };

    /// <summary>
    /// Nobody has recorded a play-off, or what follows in a match after a recording breaks off: opponents play that themselves.
    /// </summary>
    public bool UseReplayData => GetNetPlayer() is NetReplayPlayer || IsReplayAI && !Terrain.IsExtraHole()
        && (!Room.IsMatchRule || GetNetPlayer() is { ReplayDataControlClass.CurrentHoleReplayData: not null });

    /// <summary>A recorded rival that isn't watched waits for its turn only where there are turns.</summary>
    bool MayPlay => m_bMain || Room.Host.LetsOthersPlayOn;

    /// <summary>
    /// Whether the next shot may come: the golfer stands at the ball, in a match on its turn, and the last shot isn't on its way.
    /// </summary>
    public bool IsAwaitingShot =>
        (IsAllowShot() || PlayerState == PLAYERSTATE.PS_CRUSH) && m_playerPacketState < PLAYERSTATE.PS_SHOT && MayPlay;

    /// <summary>An opponent that nobody looks at begins as soon as the hole is open, if it waits for no turn.</summary>
    public void StepUp()
    {
        if (!m_bMain && PlayerState == PLAYERSTATE.PS_STANDBY && MayPlay) SetState(PLAYERSTATE.PS_AIM);
    }

    /// <summary>A watcher can't tell it from the shot.</summary>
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

    /// <summary>Strikes as it once did. From now on it has, also before the notices come back.</summary>
    public void StrikeAgain(ReplayPlayerShotData shot)
    {
        m_playerPacketState = PLAYERSTATE.PS_SHOT;
        Network.PushNotice(ReplayDataControl.MakeNotGameShot1(shot.ShotInfo1, mVexaID));
        Network.PushNotice(ShotReports.MakeGameNotGameShot2(this, shot.ShotInfoEx));
    }

    /// <summary>A shot that was recorded in another wind needs that wind.</summary>
    ShotWind? RecordedWind => UseReplayData ? GetNetPlayer()?.ReplayDataControlClass?.Wind : null;

    /// <summary>Steps up to the ball as it was done in the recording.</summary>
    public void SetAIPosition(Vector3 startPosition, Vector3 targetPosition, eCLUB_TYPE clubType)
    {
        told = told with
        {
            Ball = startPosition,
            Aim = targetPosition,
            Length = AimLength.Place,
            Club = clubType < eCLUB_TYPE.CT_MAX ? clubType : null,
            Wind = RecordedWind,
        };
        Take(Address.WithChoicesOf(told) with { Ball = startPosition }, stepsUp: true);
    }
}
