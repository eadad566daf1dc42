namespace NetMessage;

public sealed class sGAME_REQ_TOUR_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_TOUR_INFO : Answer
{
    public TOUR_INFO tourInfo = new();
    public long[] tourUniqueIdGroup = new long[29];
}

public sealed class sGAME_REQ_TOUR_START : AsyncSocketClass;

public sealed class sGAME_ANS_TOUR_START : Answer
{
    public TOUR_INFO tourInfo = new();
    public ITEM_INFO rankingReward = new();
    public long[] tourUniqueIdGroup = new long[29];
    public int rewardExp;
    public byte charCnt;
    public byte[] charDeck = new byte[6];
    public byte[] caddieDeck = new byte[6];
}
