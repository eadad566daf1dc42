namespace vexa;

public enum PromotionType
{
    BANNERLEGACY = -1,
    BANNER = 0,
    NEWS = 1,
    NOTICE = 2,
}

public enum PromotionCustomType
{
    VIEW = 0,
    BOARD = 1,
    SPOT = 2,
    DIRECT = 3,
}

/// <summary>What happens to a page while it is shown.</summary>
public enum PromotionEventType
{
    OPEN = 0,
    CLOSE = 1,
    START_PLAYBACK = 2,
    FINISH_PLAYBACK = 3,
    EXIT = 4,
    GOBACK = 5,
}

public enum PromotionCampaignType
{
    EVENT = 0,
    NOTICE = 1,
    ALL = 2,
    CROSS = 3,
}

public enum PromotionBannerType
{
    GREAT = 0,
    SMALL = 1,
    ROLLING = 2,
}

/// <summary>Which page has something new.</summary>
public enum PromotionBadgeTarget
{
    NEWS = 0,
    NOTICE = 1,
    CUSTOMVIEW = 2,
    CUSTOMBOARD = 3,
}

public enum OfferwallState
{
    ENABLED = 0,
    DISABLED = 1,
    UNKNOWN = 2,
}

public enum EngagementEventType
{
    EVENT_TYPE = 0,
    PROMOTION_VIEW = 1,
    OFFERWALL_VIEW = 2,
    USERACQUISTION = 3,
    COUPON = 4,
    AUTH_LOGIN_VIEW = 5,
    SOCIAL_INQUIRY_VIEW = 6,
    EVENT = 7,
    COMPANION = 11,
    SOCIAL_MYINQUIRY_VIEW = 12,
    SOCIAL_PROFILE_VIEW = 13,
    COMMUNITY_VIEW = 14,
    APPUPDATE_DOWNLOADED = 15,
}

public enum EngagementEventState
{
    BEGIN = 0,
    FINISH = 1,
    START = 2,
    END = 3,
}
