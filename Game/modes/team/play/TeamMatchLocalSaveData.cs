namespace Q4;

/// <summary>A match in progress, saved so that it can continue after a restart. The fields are in the order of the file.</summary>
public sealed class TeamMatchLocalSaveData
{
    const int HoleCount = CConst.MAX_HOLE_COUNT;

    public enum eCONTINUE_TYPE
    {
        NONE,

        /// <summary>Opponent and course are chosen, the golfers aren't.</summary>
        READY,

        /// <summary>All holes have been simulated.</summary>
        INGAME,
    }

    public eCONTINUE_TYPE ContinueType;

    /// <summary>The number of holes that have been shown.</summary>
    public int PlayHoleCount;

    /// <summary>The player's points and rank when the match began.</summary>
    public int LadderPoint, Rank;

    /// <summary>The player's team, and the other one.</summary>
    public TeamMatchSimulationData BlueData = new(), RedData = new();

    public int StageID;
    public List<eCHAR_TYPE> OtherCharDefence = [];
    [ProtoAddedMember(1)] public int SeasonID;

    /// <summary>The hole's result for the player's team.</summary>
    public eRESULT GetHoleResult(int hole) => BlueData.ShotDatas[hole].Score.CompareTo(RedData.ShotDatas[hole].Score) switch
    {
        < 0 => eRESULT.WINNER,
        > 0 => eRESULT.LOSE,
        _ => eRESULT.DRAW,
    };

    /// <summary>The number of holes by which the player's team leads; below 0 if it is behind.</summary>
    public int GetLead(int playedHoles) => ResultUtility.GetLead(Enumerable.Range(0, playedHoles).Select(GetHoleResult));

    /// <summary>Whether the remaining holes can't change the winner any more.</summary>
    public bool IsDecided(int playedHoles) => HoleCount - playedHoles < Math.Max(Math.Abs(GetLead(playedHoles)), 1);

    /// <summary>The team that won the last hole without a draw plays first. On the first hole, it's the player's.</summary>
    public bool IsBlueFirst(int hole)
    {
        while (--hole >= 0)
            if (GetHoleResult(hole) is var result && result != eRESULT.DRAW) return result == eRESULT.WINNER;
        return true;
    }

    public eRESULT GetResult() =>
        Math.Sign(GetLead(PlayHoleCount)) switch { > 0 => eRESULT.WINNER, < 0 => eRESULT.LOSE, _ => eRESULT.DRAW };
}
