namespace NetMessage;

/// <summary>The discount of a coupon.</summary>
/// <param name="MaxSaving">The largest possible discount.</param>
public readonly record struct CouponRule(int Percent, int MaxSaving)
{
    public long SavingOn(long price) => Math.Min(price * Percent / 100, MaxSaving);
}
