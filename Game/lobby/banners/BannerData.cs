namespace Q4;

/// <summary>A banner of the lobby.</summary>
public sealed class BannerData
{
    public int campaignId;
    public bool activeEvent;
    public eBANNER_TYPE bannerType = eBANNER_TYPE.NONE;

    /// <summary>A web address, or the menu or popup that opens, in capitals.</summary>
    public string url = "";

    public string imagePath = "";
    public DateTime startDayTime;
    public DateTime endDayTime;
}
