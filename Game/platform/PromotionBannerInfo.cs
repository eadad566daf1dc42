namespace vexa;

/// <summary>A banner as the publisher's promotion service describes it.</summary>
public sealed class PromotionBannerInfo
{
    public int pid;
    public string imageUrl = "";
    public string linkUrl = "";
    public string displayStartDate = "";
    public string displayEndDate = "";
    public string typeLink = "";

    /// <summary>For links into the game: JSON whose "api" reads like "open/MENU/gacha/event".</summary>
    public string interworkData = "";
}
