using Q4.GAME;

namespace Plumefrolic;

/// <content>The ranking of the participants, and the results of holes and rounds.</content>
public sealed partial class RoomManager
{
    readonly List<NetPlayer> mlstGameRank = [];

    /// <summary>Best first, as of the last sort.</summary>
    public IReadOnlyList<NetPlayer> RankList => mlstGameRank;

    public void SortRank() => Sort(Players.Where(player => !player.IsObserverPlayer), CompareTotalScore);

    public void SortRankForSingleMatch() => Sort(Players, CompareTotalScoreForSingleMatch);

    void Sort(IEnumerable<NetPlayer> players, Comparison<NetPlayer> order)
    {
        List<NetPlayer> sorted = [.. players];
        sorted.Sort(order);
        mlstGameRank.Clear();
        mlstGameRank.AddRange(sorted);
    }

    /// <summary>Strokes over par, as shown to everybody during the round.</summary>
    public int GetScore(NetPlayer player) => player.mRoundingRecords.TotalScore + (FindHoleFinishedEarly(player)?.mScore ?? 0);

    /// <summary>The holes that make up the score.</summary>
    public IReadOnlyList<Record> GetHoles(NetPlayer player)
    {
        IReadOnlyList<Record> finished = player.mRoundingRecords.mRecords.HoleRecordsList;
        return FindHoleFinishedEarly(player) is { } last ? [.. finished, last] : finished;
    }

    /// <summary>
    /// A hole that the player has finished but that isn't over for the others. It counts as soon as the ball is seen in the cup.
    /// </summary>
    ShotRecord? FindHoleFinishedEarly(NetPlayer player)
    {
        bool isShown = IsShared && CPlayerManager.GetRoomPlayerByVexaID(player.userVexaKey) is not { IsSkipShotCountUpdate: true };
        return isShown && player.mRoundingRecords.mRecords.GetLastShotRecord() is { mHoleOut: true } last ? last : null;
    }

    /// <summary>The lower score first, then more bird points, then the higher key, so that no two compare as equal.</summary>
    public int CompareTotalScore(NetPlayer p1, NetPlayer p2)
    {
        int order = GetScore(p1).CompareTo(GetScore(p2));
        if (order == 0) order = p2.mRoundingRecords.TotalBirdPoint.CompareTo(p1.mRoundingRecords.TotalBirdPoint);
        return order != 0 ? order : p2.userVexaKey.CompareTo(p1.userVexaKey);
    }

    /// <summary>Fewer strokes first; on equal strokes this device's player, then the higher key.</summary>
    public int CompareTotalScoreForSingleMatch(NetPlayer p1, NetPlayer p2)
    {
        int order = p1.mRoundingRecords.TotalShotCount.CompareTo(p2.mRoundingRecords.TotalShotCount);
        if (order == 0) order = (p2 is NetPlayerMy).CompareTo(p1 is NetPlayerMy);
        return order != 0 ? order : p2.userVexaKey.CompareTo(p1.userVexaKey);
    }

    public NetPlayer? GetRankPlayer(byte rank) => rank < mlstGameRank.Count ? mlstGameRank[rank] : null;

    /// <summary>From 1; 0 for a player who isn't ranked.</summary>
    public int GetPlayerRank(long key) => mlstGameRank.FindIndex(player => player.userVexaKey == key) + 1;

    public void MakeGameResult()
    {
        if (SingleGameMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_AI_MATCH || IsSingleLeagueMatchGame) SortRankForSingleMatch();
        else if (!IsSwitchMatchGame) SortRank();
    }

    /// <summary>Closes the hole for everybody and reports it the way a server would.</summary>
    public sGAME_NOT_GAME_HOLE_RESULT MakeHoleResult()
    {
        CloseHole();
        SortRank();
        var result = new sGAME_NOT_GAME_HOLE_RESULT();
        for (int index = 0; index < mlstGameRank.Count; index++)
        {
            NetPlayer player = mlstGameRank[index];
            if (player.mRoundingRecords.mRecords.GetLastHoleRecord() is not { } hole) continue;
            sGAME_NOT_GAME_HOLE_RESULT._DATA entry = result.data[result.count++];
            entry.holeResult = (eRESULT)(index + 1);
            entry.playerVexaKey = player.userVexaKey;
            entry.score = hole.mScore;
            entry.shot = hole.mShotCount;
            entry.birdPoint = hole.mBirdPoint;
        }
        UpdateLeague(result);
        return result;
    }

    /// <summary>The hole of a match against the computer: a hole that wasn't holed out counts one stroke more.</summary>
    public sGAME_NOT_GAME_HOLE_RESULT MakeHoleResultForSingleMatch()
    {
        CloseHole();
        SortRankForSingleMatch();
        var result = new sGAME_NOT_GAME_HOLE_RESULT();
        foreach (NetPlayer player in mlstGameRank)
        {
            Records records = player.mRoundingRecords.mRecords;
            if (records.GetLastHoleRecord() is not { } hole) continue;
            sGAME_NOT_GAME_HOLE_RESULT._DATA entry = result.data[result.count++];
            FillMatchEntry(entry, player);
            entry.birdPoint = hole.mBirdPoint;
            entry.remainTime = hole.mRemainTime;
            entry.holeResult = records.GetSingleMatchLastHoleResult();
        }
        UpdateLeague(result);
        return result;
    }

    /// <summary>This device's player gives up the match, so the opponent wins.</summary>
    public sGAME_NOT_GAME_HOLE_RESULT MakeHoleResultForSingleMatchGiveUp()
    {
        CloseHole();
        SortRankForSingleMatch();
        var result = new sGAME_NOT_GAME_HOLE_RESULT();
        foreach (NetPlayer player in mlstGameRank)
        {
            sGAME_NOT_GAME_HOLE_RESULT._DATA entry = result.data[result.count++];
            FillMatchEntry(entry, player);
            entry.holeResult = player.userVexaKey == Login.playerID ? eRESULT.LOSE : eRESULT.WINNER;
        }
        return result;
    }

    /// <summary>A player who gives up may not have begun the hole yet.</summary>
    static void FillMatchEntry(sGAME_NOT_GAME_HOLE_RESULT._DATA entry, NetPlayer player)
    {
        Record? hole = player.mRoundingRecords.mRecords.GetHoleRecord(Terrain.GetHoleIndex());
        bool playOff = Terrain.IsExtraHole(); // the play-off stroke isn't scored
        int extra = hole is { mHoleOut: true } || playOff ? 0 : 1;
        entry.playerVexaKey = player.userVexaKey;
        entry.score = playOff ? (sbyte)0 : (sbyte)((hole?.mScore ?? 0) + extra);
        entry.shot = (byte)((hole?.mShotCount ?? 0) + extra);
    }

    /// <summary>Applies a received result.</summary>
    public void MakeHoleResult(sGAME_NOT_GAME_HOLE_RESULT msg)
    {
        CloseHole();
        for (int i = 0; i < msg.count && i < msg.data.Length; i++)
            GetPlayerByVexaID(msg.data[i].playerVexaKey)?.MakeHoleResult(msg.data[i]);
        if (SingleGameMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_AI_MATCH) SortRankForSingleMatch();
        else SortRank();
    }

    /// <summary>Updates the league's table and cards after every hole, with the score that everybody sees.</summary>
    void UpdateLeague(sGAME_NOT_GAME_HOLE_RESULT result)
    {
        byte hole = Terrain.GetHoleIndex();
        if (IsSingleLeagueGame && result.data.Take(result.count)
            .FirstOrDefault(entry => entry.playerVexaKey == m_tMyPlayer.userVexaKey) is { } own)
            League.AddHoleResult(hole - 1, own.score, m_tMyPlayer.mRoundingRecords.mRecords.GetSingleMatchHoleResult(hole));
    }

    void CloseHole()
    {
        foreach (NetPlayer player in Players) player.MakeHoleResult();
    }

    /// <summary>How many regular holes this device's player has played, or holed out.</summary>
    public int GetPlayHoleCount(bool withHoleOut)
    {
        CStage stage = Terrain.mCurStage;
        int count = 0;
        for (byte hole = 1; hole <= stage.HoleCount; hole++)
        {
            if (m_tMyPlayer.mRoundingRecords.mRecords.GetHoleRecord(hole) is not { } record) break;
            bool counts = withHoleOut ? record.mHoleOut : record.mHoleResult != eRESULT.NOTPLAY;
            if (counts && !stage.IsExtraHole(hole)) count++;
        }
        return count;
    }
}
