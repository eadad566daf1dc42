using Q4.GAME;

namespace Plumefrolic;

/// <summary>
/// What this device remembers of a shared round, so that the player can rejoin it after a lost connection or a restart: the server only
/// sends the strokes.
/// </summary>
public sealed class SharedRoundMemory
{
    const string Name = "SharedRound";

    /// <summary>The last one is the hole in play.</summary>
    public List<Record> Holes = [];

    /// <summary>The announcement of the hole in play, including the caddie's wish.</summary>
    public sGAME_NOT_GAME_HOLE_LOADING Announced = new();

    /// <summary>When the round's room was opened. Another room may later get the same number.</summary>
    public DateTime Opened;

    public RoundFinds Finds = new();

    /// <summary>The player's bird points. In a switch match, the server only knows the strokes of each ball.</summary>
    public float BirdPoints;

    /// <summary>Whether the player hasn't been told yet how the round ended.</summary>
    public bool IsUnderway;

    /// <summary>Null if the saved data belongs to another round, for example because this one was begun on another device.</summary>
    public static SharedRoundMemory? Load() =>
        Saves.Load<SharedRoundMemory>(Name) is { } last && last.Opened == Room.OpeningTime ? last : null;

    public static void Save()
    {
        if (!Room.Host.RemembersRound || Room.IsObserverMode) return;
        Records records = Room.m_tMyPlayer.mRoundingRecords.mRecords;
        var memory = new SharedRoundMemory
        {
            Announced = SingleRoundingSave.Instance.HoleLoadingInfo, Opened = Room.OpeningTime,
            Finds = RoundFinds.Of(Room.m_tMyPlayer.mRoundingRecords),
            BirdPoints = Room.m_tMyPlayer.mRoundingRecords.TotalBirdPoint, IsUnderway = true,
        };
        foreach (Record hole in records.HoleRecordsList) memory.Holes.Add(CopyRecord(hole, new Record()));
        if (records.GetLastShotRecord() is { } last) memory.Holes.Add(CopyRecord(last, new Record()));
        Saves.Save(Name, memory);
    }

    /// <summary>The round is over, or the player has left it.</summary>
    /// <returns>True if the round ended while the game was closed or disconnected, so that the player learns of it only now.</returns>
    public static bool Close()
    {
        if (Saves.Load<SharedRoundMemory>(Name) is not { IsUnderway: true } last) return false;
        last.IsUnderway = false;
        Saves.Save(Name, last); // a player who has only left the course may return to it
        return true;
    }

    static Record CopyRecord(Record from, Record to)
    {
        from.Copy(to);
        to.mChipInCnt = from.mChipInCnt;
        return to;
    }

    /// <summary>Restores the caddie's wish and the player's finds when a hole is announced again.</summary>
    public void Complete(sGAME_NOT_GAME_HOLE_LOADING notice, SKILL lastUsed)
    {
        bool isSameHole = GetConditions(notice) == GetConditions(Announced);
        if (isSameHole) (notice.caddieMissionId, notice.caddieMissionRuleId) = (Announced.caddieMissionId, Announced.caddieMissionRuleId);
        Finds.RestoreTo(Room.m_tMyPlayer, isSameHole, lastUsed);
    }

    /// <summary>Identifies a hole: the conditions are drawn at random, so another round's are hardly ever the same.</summary>
    static (byte, double, short, byte) GetConditions(sGAME_NOT_GAME_HOLE_LOADING hole) =>
        (hole.holeArrayIndex, hole.envWindPower, hole.envWindDirection, hole.envHolecupIndex);

    /// <summary>
    /// Adds what the server doesn't know of a hole, such as how good the strokes were, and whether it was holed out or given up. Turns that
    /// the player has missed since then only change the score.
    /// </summary>
    public void Complete(Record record)
    {
        if (Holes.Find(hole => hole.mHole == record.mHole && hole.mShotCount <= record.mShotCount) is not { } savedRecord) return;
        bool isUpToDate = savedRecord.mShotCount == record.mShotCount && record is not ShotRecord;
        (byte strokes, sbyte score, float points) = (record.mShotCount, record.mScore, record.mBirdPoint);
        bool isHoledOut = isUpToDate ? savedRecord.mHoleOut : record.mHoleOut;
        CopyRecord(savedRecord, record);
        (record.mShotCount, record.mScore, record.mBirdPoint, record.mHoleOut) = (strokes, score, points, isHoledOut);
    }
}
