namespace Q4;

/// <summary>A match on its way, so that a lost game can go on with it. It is saved in this order.</summary>
public sealed class TeamMatchLocalSaveData
{
    const int Holes = CConst.MAX_HOLE_COUNT;

    public enum eCONTINUE_TYPE
    {
        NONE,

        /// <summary>Opponent and course are chosen, the golfers aren't.</summary>
        READY,

        /// <summary>All holes are reckoned.</summary>
        INGAME,
    }

    public eCONTINUE_TYPE ContinueType;

    /// <summary>So many holes have been shown.</summary>
    public int PlayHoleCount;

    /// <summary>How the player stood when the match began.</summary>
    public int LadderPoint, Rank;

    /// <summary>The player's team, and the other one.</summary>
    public TeamMatchSimulationData BlueData = new(), RedData = new();

    public int StageID;
    public List<eCHAR_TYPE> OtherCharDefence = [];
    [ProtoAddedMember(1)] public int SeasonID;

    /// <summary>How a hole ended for the player's team.</summary>
    public eRESULT GetHoleResult(int hole) => BlueData.ShotDatas[hole].Score.CompareTo(RedData.ShotDatas[hole].Score) switch
    {
        < 0 => eRESULT.WINNER,
        > 0 => eRESULT.LOSE,
        _ => eRESULT.DRAW,
    };

    /// <summary>The holes that the player's team leads by after so many; below 0 if it is behind.</summary>
    public int GetLead(int playedHoles) => ResultUtility.GetLead(Enumerable.Range(0, playedHoles).Select(GetHoleResult));

    /// <summary>Whether nothing can change any more.</summary>
    public bool IsDecided(int playedHoles) => Holes - playedHoles < Math.Max(Math.Abs(GetLead(playedHoles)), 1);

    /// <summary>Who won the last hole that wasn't halved plays first, and the player's team on the first one.</summary>
    public bool IsBlueFirst(int hole)
    {
        while (--hole >= 0)
            if (GetHoleResult(hole) is var result && result != eRESULT.DRAW) return result == eRESULT.WINNER;
        return true;
    }

    public eRESULT GetResult() =>
        Math.Sign(GetLead(PlayHoleCount)) switch { > 0 => eRESULT.WINNER, < 0 => eRESULT.LOSE, _ => eRESULT.DRAW };
}
