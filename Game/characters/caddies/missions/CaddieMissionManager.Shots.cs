namespace Plumefrolic;

/// <content>Sees in every shot what the mission may ask for. Online the server counts.</content>
public sealed partial class CaddieMissionManager : IShotListener
{
    /// <summary>
    /// How often it has been done, for a round that may be cut off now: a ball that is known to reach the green lies there when it goes on,
    /// and nobody sees it come to rest.
    /// </summary>
    public int CountToKeep => m_nCaddieMissionCount + (Wants(eCADDIE_MISSION.GREEN_FIRST)
        && CPlayerManager.MyPlayerInstance() is { m_playerPacketState: PLAYERSTATE.PS_SHOTINFO } golfer
        && IsFirstThere(golfer, golfer.Result) ? 1 : 0);

    void IShotListener.OnStrike(CPlayer golfer)
    {
        if (!Room.Host.Judges) IncreaseCaddieMissionCount(eCADDIE_MISSION.TIME, golfer.TurnTime.SecondsUsed);
    }

    void IShotListener.OnShot(CPlayer golfer, ShotResult shot)
    {
        if (Room.Host.Judges) return;
        if (shot.FoundSkill != SKILL.COUNT) IncreaseCaddieMissionCount(eCADDIE_MISSION.SKILL_GET);
        if (!shot.IsPutting && shot.Zone == eIMPACT_ZONE.PERFECT) IncreaseCaddieMissionCount(eCADDIE_MISSION.SHOT_PERFECT);
        // nothing is nearer to the cup than what lies in it
        if (IsThere(shot)) IncreaseCaddieMissionCount(eCADDIE_MISSION.APPROACH, (int)shot.Left + 1);
        if (!shot.IsHoleIn || shot.Score > eSCORE.SCORE_PAR) return;
        IncreaseCaddieMissionCount(eCADDIE_MISSION.PAR);
        if (shot.Score < eSCORE.SCORE_PAR) IncreaseCaddieMissionCount(eCADDIE_MISSION.BIRDIE);
        IncreaseCaddieMissionCount(eCADDIE_MISSION.SHOT_PUTTING, shot.Record.mPuttingCount);
    }

    /// <summary>Both balls may have been on their way to the green: whose rests there first is the first.</summary>
    void IShotListener.OnRest(CPlayer golfer, ShotResult shot)
    {
        if (IsFirstThere(golfer, shot)) IncreaseCaddieMissionCount(eCADDIE_MISSION.GREEN_FIRST);
    }

    static bool IsThere(ShotResult shot) => shot.To == eTERRAIN_TYPE.GREEN || shot.IsHoleIn;

    static bool IsFirstThere(CPlayer golfer, ShotResult shot) => !Room.Host.Judges && IsThere(shot)
        && CPlayerManager.GetOtherRoomPlayer() is { } other && !IsOnGreen(other);

    /// <summary>The ball may lie there before its golfer has gone to it, but not while it still flies.</summary>
    static bool IsOnGreen(CPlayer other) =>
        !other.IsStrokeUnderWay && other.GetNetPlayer() is { } participant && (other.IsHoleOut() || RoomManager.IsOnGreen(participant));
}
