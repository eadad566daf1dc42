namespace NetMessage;

public class PERIOD_PACKAGE_INFO
{
    public int packageId;
    public int receivedCount;
    public int rewardCount;
    public DBTIMESTAMP lastRewardReceiveDate = new();
}
