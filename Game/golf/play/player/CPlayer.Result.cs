using System.Numerics;
using Q4.GAME;

namespace Plumefrolic;

/// <content>Judges the golfer's shots.</content>
public partial class CPlayer
{
    /// <summary>The result of the last shot on the hole.</summary>
    public ShotResult Result { get; private set; } = ShotResult.None;

    /// <summary>
    /// Whether another stroke follows on the hole. The limit is checked here, because a server only reports it after everybody has seen the
    /// ball stop. A match also ends the hole if the opponent has already won it.
    /// </summary>
    public bool HasNextStroke => !Terrain.IsExtraHole() && !Result.IsLastAllowed
        && !(Room.m_GameRuleType == eGAME_RULE.MATCH && Room.IsMatchChipIn(mVexaID));

    public bool m_bShotResultIsHoleIn => Result.IsHoleIn;
    public bool m_bIsOBWater => Result.IsLost;
    public bool m_bShotResultIsDoublePar => Result.IsDoublePar;
    public bool m_bShotResultIsTimeOut => Result.IsTimeOut;
    public bool m_bShotResultIsChipIn => Result.IsChipIn;
    public bool m_bShotResultIsOnGreen => Result.IsOnGreen;
    public bool m_bShotResultIsIncredibleShot => Result.IsIncredibleShot;
    public bool m_bShotResultIsAmazingShot => Result.IsAmazingShot;
    public bool m_bShotResultIsNiceApproach => Result.IsNiceApproach;
    public bool m_bShotResultIsNiceOn => Result.IsNiceOn;
    public float m_fShotResultMoveDistXZ => Result.DistanceMoved;
    public float m_fShotResultRemainDistXZ => Result.EndDistanceToCup;
    public float m_fShotResultTeeShotGapDist => Result.TeeShotLead;
    public eTERRAIN_TYPE ShotResultNextTerrainType => Result.EndTerrain;

    ShotResult Judge(sGAME_NOT_GAME_SHOT2 msg, ShotRecord record)
    {
        SHOT_INFO_EX info = msg.shotInfo;
        bool timeOut = info.shotType == eSHOT_TYPE.TIMEOVER;
        var stop = new Vector3(info.ballresultx, info.ballresulty, info.ballresultz);
        Vector3 cup = Terrain.GetHolePos(stop);
        float distanceToCup = CUtil.GetDistXZ(m_sBallSourcePosition, cup);
        var shot = new ShotResult
        {
            Notice = msg,
            Record = record,
            Par = Terrain.GetParNumber(),
            StrokeCount = Party is null ? msg.shotCnt : msg.ballShotCount,
            ImpactZone = timeOut ? eIMPACT_ZONE.MAX : GetImpactZone(),
            IsPutting = IsPutting(),
            IsTeeShot = m_bIsTShot,
            WasOnGreen = record.mGreenOn,
            Start = m_sBallSourcePosition,
            Stop = stop,
            StartDistanceToCup = distanceToCup,
            DistanceMoved = (eTERRAIN_TYPE)info.endAreaType == eTERRAIN_TYPE.HOLE ? distanceToCup
                : CUtil.GetDistXZ(m_sBallSourcePosition, stop),
            EndDistanceToCup = CUtil.GetDistXZ(stop, cup),
            ShuttleCount = info.shuttleCnt - 1, // the local gauge may show another golfer's
            FoundSkill = FoundSkills.LastTurnSkills.m_eLastTurnSpecialSkillGet,
            UsedSkill = FoundSkills.LastTurnSkills.m_eLastTurnSpecialSkillUse,
        };
        if (shot is { StrokeCount: 1, IsTeeShot: true }) HoleState.TeeShots.Own = timeOut || shot.IsLost ? 0f : shot.DistanceMoved;
        return shot with { TeeShotLead = HoleState.TeeShots.Compare(shot.Par) };
    }

    /// <summary>Adds the length of an opponent's tee shot; 0 if it doesn't count.</summary>
    public void SetLongestTeeShot(float otherplayerteeshotdist)
    {
        HoleState.TeeShots.Add(otherplayerteeshotdist);
        // no later shot will report it
        bool isUnreported = Result.IsHoleIn && HoleState.TeeShots.Compare(Terrain.GetParNumber()) > 0f;
        if (isUnreported) GetNetPlayer()?.mRoundingRecords.IncreaseLongestTeeShotCount();
    }
}
