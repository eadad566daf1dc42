using Q4.GAME;

namespace Plumefrolic;

/// <summary>
/// How the player has played the holes of a round with others, for a game that is lost and comes back: the server only tells the strokes.
/// </summary>
public sealed class SharedRoundMemory
{
    const string Name = "SharedRound";

    /// <summary>The one that is being played is the last.</summary>
    public List<Record> Holes = [];

    /// <summary>How it was announced, with what the caddie wishes for there.</summary>
    public sGAME_NOT_GAME_HOLE_LOADING Announced = new();

    /// <summary>When the room opened in which the round was played: the same number may stand for another one later.</summary>
    public DateTime Opened;

    public RoundFinds Finds = new();

    /// <summary>The player hasn't heard yet how the round ended.</summary>
    public bool IsUnderway;

    /// <summary>Null if the player has begun the round on another device: what this one has seen last is no part of it.</summary>
    public static SharedRoundMemory? Load() => Saves.Load<SharedRoundMemory>(Name) is { } last && last.Opened == Room.Opened ? last : null;

    public static void Keep()
    {
        if (!Room.Host.RemembersRound || Room.IsObserverMode) return;
        Records played = Room.m_tMyPlayer.mRoundingRecords.mRecords;
        var memory = new SharedRoundMemory
        {
            Announced = SingleRoundingSave.Instance.HoleLoadingInfo, Opened = Room.Opened,
            Finds = RoundFinds.Of(Room.m_tMyPlayer.mRoundingRecords),
            IsUnderway = true,
        };
        foreach (Record hole in played.HoleRecordsList) memory.Holes.Add(Fill(hole, new Record()));
        if (played.GetLastShotRecord() is { } last) memory.Holes.Add(Fill(last, new Record()));
        Saves.Save(Name, memory);
    }

    /// <summary>The round is over, or the player has left it.</summary>
    /// <returns>Whether the player hears so only now: it has ended while the game was closed or cut off.</returns>
    public static bool Close()
    {
        if (Saves.Load<SharedRoundMemory>(Name) is not { IsUnderway: true } last) return false;
        last.IsUnderway = false;
        Saves.Save(Name, last); // somebody who has only left the course may come back to it
        return true;
    }

    static Record Fill(Record from, Record to)
    {
        from.Copy(to);
        to.mChipInCnt = from.mChipInCnt;
        return to;
    }

    /// <summary>Adds the caddie's wish to a hole that is announced again, and what the player has found on the way to it.</summary>
    public void Complete(sGAME_NOT_GAME_HOLE_LOADING told, SKILL lastUsed)
    {
        bool isKnown = ConditionsOf(told) == ConditionsOf(Announced);
        if (isKnown) (told.caddieMissionId, told.caddieMissionRuleId) = (Announced.caddieMissionId, Announced.caddieMissionRuleId);
        Finds.GiveBack(Room.m_tMyPlayer, isKnown, lastUsed);
    }

    /// <summary>They are drawn for each hole, so that another round's would hardly be the same.</summary>
    static (byte, double, short, byte) ConditionsOf(sGAME_NOT_GAME_HOLE_LOADING hole) =>
        (hole.holeArrayIndex, hole.envWindPower, hole.envWindDirection, hole.envHolecupIndex);

    /// <summary>
    /// Adds to a hole what the server doesn't know of it: also whether it was holed out or given up, which the strokes don't tell. One
    /// that has gone on without this game has nothing to add.
    /// </summary>
    public void Complete(Record told)
    {
        if (Holes.Find(hole => (hole.mHole, hole.mShotCount) == (told.mHole, told.mShotCount)) is not { } known) return;
        (float points, bool isIn) = (told.mBirdPoint, told is ShotRecord ? told.mHoleOut : known.mHoleOut);
        Fill(known, told);
        (told.mBirdPoint, told.mHoleOut) = (points, isIn);
    }
}
