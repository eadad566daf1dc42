namespace Plumefrolic;

/// <content>Checks every shot for the current wish. In online matches, the server counts.</content>
public sealed partial class CaddieMissionManager : IShotListener
{
    /// <summary>
    /// The count for saving a round that may be interrupted now. It includes a ball that is certain to reach the green, because after a
    /// restart it lies there and never comes to rest.
    /// </summary>
    public int CountToSave => m_nCaddieMissionCount + (IsMissionPending(eCADDIE_MISSION.GREEN_FIRST)
        && CPlayerManager.MyPlayerInstance() is { m_playerPacketState: PLAYERSTATE.PS_SHOTINFO } golfer
        && ReachesGreenFirst(golfer, golfer.Result) ? 1 : 0);

    void IShotListener.OnStrike(CPlayer golfer)
    {
        if (!Room.Host.Judges) IncreaseCaddieMissionCount(eCADDIE_MISSION.TIME, golfer.TurnTime.SecondsUsed);
    }

    void IShotListener.OnShot(CPlayer golfer, ShotResult shot)
    {
        if (Room.Host.Judges) return;
        if (shot.FoundSkill != SKILL.COUNT) IncreaseCaddieMissionCount(eCADDIE_MISSION.SKILL_GET);
        if (!shot.IsPutting && shot.ImpactZone == eIMPACT_ZONE.PERFECT) IncreaseCaddieMissionCount(eCADDIE_MISSION.SHOT_PERFECT);
        // rounded up, because only a ball in the cup is 0 metres away
        if (ReachesGreen(shot)) IncreaseCaddieMissionCount(eCADDIE_MISSION.APPROACH, (int)shot.EndDistanceToCup + 1);
        if (!shot.IsHoleIn || shot.Score > eSCORE.SCORE_PAR) return;
        IncreaseCaddieMissionCount(eCADDIE_MISSION.PAR);
        if (shot.Score < eSCORE.SCORE_PAR) IncreaseCaddieMissionCount(eCADDIE_MISSION.BIRDIE);
        IncreaseCaddieMissionCount(eCADDIE_MISSION.SHOT_PUTTING, shot.Record.mPuttingCount);
    }

    /// <summary>Both balls may have been on their way to the green. The first one to come to rest counts.</summary>
    void IShotListener.OnRest(CPlayer golfer, ShotResult shot)
    {
        if (ReachesGreenFirst(golfer, shot)) IncreaseCaddieMissionCount(eCADDIE_MISSION.GREEN_FIRST);
    }

    static bool ReachesGreen(ShotResult shot) => shot.EndTerrain == eTERRAIN_TYPE.GREEN || shot.IsHoleIn;

    static bool ReachesGreenFirst(CPlayer golfer, ShotResult shot) => !Room.Host.Judges && ReachesGreen(shot)
        && CPlayerManager.GetOtherRoomPlayer() is { } opponent && !IsOnGreen(opponent);

    /// <summary>
    /// Whether the other ball is on the green. It may be there before its golfer has walked to it, but doesn't count while it is flying.
    /// </summary>
    static bool IsOnGreen(CPlayer opponent) =>
        !opponent.IsStrokeUnderWay && opponent.GetNetPlayer() is { } participant
        && (opponent.IsHoleOut() || RoomManager.IsOnGreen(participant));
}
