namespace NetMessage;

/// <summary>How soon an offer can be bought again, for one player.</summary>
/// <param name="Value">Days after the last purchase, hours after the midnight that followed it, or how often it is sold at all.</param>
public readonly record struct RebuyRule(eRESET_TYPE Style, int Value)
{
    public bool Exists => Style != eRESET_TYPE.NONE;

    /// <returns>The earliest date of all for what needn't wait.</returns>
    public DateTime OpensAfter(DateTime last) => last == default ? default : Style switch
    {
        eRESET_TYPE.DAY => last.AddDays(Value),
        eRESET_TYPE.HOUR => last.Date.AddDays(1).AddHours(Value),
        _ => default,
    };

    /// <param name="bought">How many of it the player has had.</param>
    public bool IsUsedUp(int bought) => Style == eRESET_TYPE.COUNT && bought >= Value;
}
