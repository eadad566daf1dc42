/*
 * Serves the open invitational: current info, entry counts, the player's own rank and the season's
 * rewards. The reward answer groups prizes by category, and most categories pair a top player with
 * a ranker count and a prize list.
 */
namespace NetMessage;

public sealed class sGAME_REQ_OPENINVITATIONAL_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_OPENINVITATIONAL_INFO : Answer
{
    public OPENINVITATIONAL_INFO info = new();
}

public sealed class sGAME_REQ_OPENINVITATIONAL_REWARD : AsyncSocketClass;

public sealed class sGAME_ANS_OPENINVITATIONAL_REWARD : Answer
{
    /// <summary>
    /// In each nested prize list the inner lists are separate groups of items; flattening them
    /// loses the grouping.
    /// </summary>
    public List<List<ITEM_INFO>> reward1 = [];
    public List<List<ITEM_INFO>> reward2 = [];
    public int rewardExp;
    public SIMPLE_USERINFO holeInOneTopRanker = new();
    public int holeInOneRankerCount;
    public byte holeInOneCount;
    public List<List<ITEM_INFO>> holeInOnePrizes = [];
    public SIMPLE_USERINFO longestTopRanker = new();
    public int longestRankerCount;
    public int longestDistance;
    public List<List<ITEM_INFO>> longestPrizes = [];
    public SIMPLE_USERINFO longChipInRanker = new();
    public int longChipInRankerCount;
    public int longChipInDistance;
    public List<List<ITEM_INFO>> longChipInPrizes = [];
    public SIMPLE_USERINFO longPuttRanker = new();
    public int longPuttRankerCount;
    public int longPuttDistance;
    public List<List<ITEM_INFO>> longPuttingPrizes = [];
    /// <summary>
    /// The participation category has a count and prizes but no top ranker.
    /// </summary>
    public int participationCount;
    public List<List<ITEM_INFO>> participationPrizes = [];
    public DBTIMESTAMP lastRewardReceivedTime = new();
}

public sealed class sGAME_REQ_OPENINVITATIONAL_CHECK_COUNT : AsyncSocketClass;

public sealed class sGAME_ANS_OPENINVITATIONAL_CHECK_COUNT : Answer
{
    public OPENINVITATIONAL_INFO info = new();
    /// <summary>
    /// Two entries, indexes 0 and 1, both zero until filled; roundRank in the rank answer has the
    /// same length.
    /// </summary>
    public int[] enterableCount = new int[2];
    public int totalPlayerCount;
    public SIMPLE_USERINFO lastSeasonWinner = new();
    public int lastSeasonWinnerCount;
}

public sealed class sGAME_REQ_OPENINVITATIONAL_MY_RANK : AsyncSocketClass;

public sealed class sGAME_ANS_OPENINVITATIONAL_MY_RANK : Answer
{
    public int rank;
    public int rankPercent;
    public int[] roundRank = new int[2];
}
