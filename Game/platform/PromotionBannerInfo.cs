namespace vexa;

/// <summary>A banner as the publisher's promotion service describes it.</summary>
public sealed record PromotionBannerInfo
{
    public int pid { get; init; }

    /// <summary>A web address, or the name of a picture that comes with the game.</summary>
    public string imageUrl { get; init; } = "";

    public string linkUrl { get; init; } = "";

    public string displayStartDate { get; init; } = "";

    public string displayEndDate { get; init; } = "";

    public long utcStartDate { get; init; }

    public long utcEndDate { get; init; }

    public string typeLink { get; init; } = "";

    public string typeBanner { get; init; } = "";

    public string typeCampaign { get; init; } = "";

    /// <summary>For links into the game: JSON whose "api" reads like "open/MENU/gacha/event".</summary>
    public string interworkData
    {
        get;
        init => field = value is null || value.Equals("null", StringComparison.OrdinalIgnoreCase) ? "" : value;
    } = "";
}
