namespace Q4;

/// <summary>A banner of the lobby.</summary>
public sealed class BannerData
{
    public int campaignId;

    /// <summary>Whether the banner is for everybody. Otherwise only players with its target see it.</summary>
    public bool activeEvent;
    public int targetId;

    public eBANNER_TYPE bannerType = eBANNER_TYPE.NONE;

    /// <summary>A web address, or the menu or popup that opens, in capitals.</summary>
    public string url = "";

    public eMENU_MODE Menu => Enum.TryParse(url.Split(',')[0], out eMENU_MODE menu) ? menu : eMENU_MODE.DEFAULT;

    /// <summary>The tab at which the menu opens; empty for the first.</summary>
    public string MenuTab => url.Split(',') is [_, var tab, ..] ? tab : "";

    public string imagePath = "";

    /// <summary>Text keys. Pictures that come with the game have their words beside them, so that they can be translated.</summary>
    public string title = "", desc = "";

    public DateTime startDayTime;
    public DateTime endDayTime;

    /// <summary>Null until it has been downloaded.</summary>
    public Sprite? image;
}
