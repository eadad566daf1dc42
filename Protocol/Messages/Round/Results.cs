/*
 * Delivers scores and prizes, first per hole, then for the whole game, then as mode-specific
 * rewards. The hole result holds one record per player, and the reward notices list point counts,
 * items and applied bonuses.
 */
namespace NetMessage;

public sealed class sGAME_NOT_GAME_HOLE_RESULT : AsyncSocketClass
{
    /// <summary>
    /// Says how many of the ten data slots are in use: with count 2, read data[0] and data[1].
    /// </summary>
    public byte count;
    /// <summary>
    /// _DATA is a class, so a plain new _DATA[10] would hold ten nulls.
    /// </summary>
    public _DATA[] data = NewRecords.Array<sGAME_NOT_GAME_HOLE_RESULT._DATA>(10);

    public class _DATA
    {
        public long playerVexaKey;
        public eRESULT holeResult;
        public sbyte score;
        public byte shot;
        public float birdPoint;
        public int ballIndex;
        public int remainTime;
    }
}

public sealed class sGAME_NOT_GAME_RESULT : AsyncSocketClass
{
    public eRESULT gameResult;
    public byte playHoleCnt;
    public HOLE_SCORE_INFO[] holeScores = NewRecords.Array<HOLE_SCORE_INFO>(10);
    public List<List<ITEM_INFO>> holeInOneRewards = [];
}

public sealed class sGAME_NOT_MATCH_MODE_REWARD : AsyncSocketClass
{
    public float birdPoint;
    public List<SHOT_POINT_CNT> birdPointCntList = [];
    public int exp;
    public ushort coin;
    public List<ITEM_INFO> rewards = [];
    public List<List<ITEM_INFO>> fieldBoxRewards = [];
    public List<REWARD_APPLY_INFO> rewardApplyInfo = [];
}

/// <summary>
/// Same layout as sGAME_NOT_MATCH_MODE_REWARD without coin.
/// </summary>
public sealed class sGAME_NOT_CLUB_MATCH_MODE_REWARD : AsyncSocketClass
{
    public float birdPoint;
    public List<SHOT_POINT_CNT> birdPointCntList = [];
    public int exp;
    public List<ITEM_INFO> rewards = [];
    public List<List<ITEM_INFO>> fieldBoxRewards = [];
    public List<REWARD_APPLY_INFO> rewardApplyInfo = [];
}
