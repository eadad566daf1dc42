using Q4.GAME;

namespace Plumefrolic;

/// <content>The current result of a match between two.</content>
public sealed partial class RoomManager
{
    /// <summary>This device's player, or the player that a watcher follows.</summary>
    public NetPlayer OwnSide => GetTargetPlayer() ?? m_tMyPlayer;

    /// <summary>The opponent of <see cref="OwnSide"/>.</summary>
    public NetPlayer? OtherSide => IsObserverMode ? GetETCPlayer() : GetOtherPlayer();

    /// <summary>Holes that both sides have finished. A side that has holed out may still wait for the other.</summary>
    public int MatchHolesFinished => OtherSide is { } other
        ? Math.Min(OwnSide.mRoundingRecords.mRecords.GetHoleRecordCount(), other.mRoundingRecords.mRecords.GetHoleRecordCount()) : 0;

    /// <summary>How many more holes this side has won than the other; negative if it is behind.</summary>
    public int SingleMatchLead => CountWonHoles(OwnSide) - (OtherSide is { } other ? CountWonHoles(other) : 0);

    /// <summary>If the host judges the holes, the card already says who has won them.</summary>
    int CountWonHoles(NetPlayer player)
    {
        Records records = player.mRoundingRecords.mRecords;
        if (Host.Judges) return records.HoleRecordsList.Count(static hole => hole.mHoleResult == eRESULT.WINNER);
        int wonHoles = 0;
        for (int hole = 1; hole <= records.GetHoleRecordCount(); hole++)
            if (records.GetSingleMatchHoleResult(hole) == eRESULT.WINNER) wonHoles++;
        return wonHoles;
    }

    /// <summary>Watchers are in the room as well.</summary>
    NetPlayer? GetOpponent(long key) => Players.FirstOrDefault(other => other.userVexaKey != key && !other.IsObserverPlayer);

    /// <summary>
    /// Whether the player wins or halves the hole if the next stroke drops. The counts already include that stroke.
    /// </summary>
    /// <param name="key">The player who strikes next.</param>
    public eCONCEDE IsConcedeShot(byte hole, long key)
    {
        if (GetPlayerByVexaID(key) is not { } player || GetOpponent(key) is not { } opponent) return eCONCEDE.NONE;
        (Records own, Records theirs) = (player.mRoundingRecords.mRecords, opponent.mRoundingRecords.mRecords);
        if (own.IsHoleEnd(hole)) return eCONCEDE.NONE;
        int lead = theirs.GetHoleShotCount(hole) - own.GetHoleShotCount(hole);
        if (!theirs.IsHoleEnd(hole)) return lead > 0 && (IsOnGreen(player) || IsOnGreen(opponent)) ? eCONCEDE.WIN : eCONCEDE.NONE;
        return lead > 0 || lead == 0 && !theirs.IsHoleOut(hole) ? eCONCEDE.WIN : lead == 0 ? eCONCEDE.HALVE : eCONCEDE.NONE;
    }

    public static bool IsOnGreen(NetPlayer player) => player.mRoundingRecords.mRecords.GetLastShotRecord() is not null
        && Terrain.GetTerrainType(player.mRoundingRecords.GetLastPostion(out _)) == eTERRAIN_TYPE.GREEN;

    /// <summary>Whether the opponent has just holed out with fewer strokes than this player has taken.</summary>
    public bool IsMatchChipIn(long key) =>
        CPlayerManager.GetRoomPlayerByVexaID(key) is { } golfer && !golfer.IsHoleOut()
        && GetOpponent(key) is { } opponent && CPlayerManager.GetRoomPlayerByVexaID(opponent.userVexaKey) is { } rival && rival.IsHoleOut()
        && rival.GetHoleShotCount() < golfer.GetHoleShotCount();

    /// <summary>The match result of the golfer's last finished hole, or NOTPLAY. In a party, holes are recorded with the balls.</summary>
    public eRESULT GetMatchPrevHoleResult(CPlayer golfer)
    {
        if (!IsMatchRule) return eRESULT.NOTPLAY;
        Records? records = golfer.Party is { } party ? party.GetBall(golfer.m_nShotBallIndex)?.shotRecord
            : golfer.GetNetPlayer()?.mRoundingRecords.mRecords;
        return records?.GetLastHoleRecord()?.mHoleResult ?? eRESULT.NOTPLAY;
    }

    public eDORMIE IsEnableDormieRound()
    {
        if (Terrain.IsExtraHole()) return eDORMIE.NONE;
        int holesLeft = Terrain.mCurStage.HoleCount - MatchHolesFinished;
        int lead = SingleMatchLead;
        return Math.Abs(lead) != holesLeft ? eDORMIE.NONE : lead > 0 ? eDORMIE.MINE : eDORMIE.THEIRS;
    }
}
