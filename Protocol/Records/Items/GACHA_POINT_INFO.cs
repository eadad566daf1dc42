namespace NetMessage;

/// <summary>Gacha point mileage of one gacha group.</summary>
public class GACHA_POINT_INFO
{
    public ushort groupID;
    public int gachaPoint;
    public int rewardedReward;
    public DBTIMESTAMP startDate = new(); // start of the mileage period
}
