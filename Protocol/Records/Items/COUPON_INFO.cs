namespace NetMessage;

/// <summary>One owned coupon stack with its validity window.</summary>
public class COUPON_INFO
{
    public long couponUniqueId;
    public int couponId;
    public int couponCount;
    public DBTIMESTAMP startDate = new();
    public DBTIMESTAMP endDate = new(); // valid until
}
