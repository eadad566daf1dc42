namespace NetMessage;

public class TEAMRANKING_INFO
{
    public int seasonId;
    public int ladderPoint;
    public int rank;
    public int winCount;
    public int loseCount;
    public int ticketBuyCount;
    public int beforeLadderPoint;
    public int beforeRank;
    public int bestLadderPoint;
    public int bestRank;
    public DBTIMESTAMP ticketResetDate = new();
    public int lastSeasonId;
    public int progressLp;
    public int progressRewardId;
    public int maxProgressRewardId;
}
