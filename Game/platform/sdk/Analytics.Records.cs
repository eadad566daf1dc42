namespace vexa;

/// <summary>The analytics services of the publisher.</summary>
public enum TrackingType
{
    ADJUST = 0,
    SINGULAR = 1,
    APPSFLYER = 2,
}

/// <summary>The revenue from an advertisement.</summary>
public sealed record AnalyticsAdRevenue
{
    public double revenue { get; init; }

    public string adPlatform { get; init; } = "";

    public string adUnitId { get; init; } = "";

    public string adType { get; init; } = "";

    public string adPlacement { get; init; } = "";

    public string currency { get; init; } = "USD";
}

/// <content>The records for the player's consent.</content>
public static partial class Analytics
{
    public const string CONSENT_TYPE_AD_STORAGE = "ad_storage";
    public const string CONSENT_TYPE_AD_USER_DATA = "ad_user_data";
    public const string CONSENT_TYPE_AD_PERSONALIZATION = "ad_personalization";
    public const string CONSENT_TYPE_ANALYTICS_STORAGE = "analytics_storage";
    public const string CONSENT_GRANTED = "granted";
    public const string CONSENT_DENIED = "denied";

    /// <summary>The texts of the consent dialog.</summary>
    public sealed record ConsentMode
    {
        public string title { get; init; } = "";

        public string companyName { get; init; } = "";

        public string privacyPolicy { get; init; } = "";

        public ConsentForm? mainForm { get; init; }

        public IReadOnlyList<ConsentForm> formList { get; init; } = [];

        /// <summary>What one analytics service asks consent for.</summary>
        public sealed record ConsentForm
        {
            public string providerName { get; init; } = "";

            public int retentionPeriod { get; init; }

            public string dataUsageTitle { get; init; } = "";

            public string dataUsageDescription { get; init; } = "";

            public string personalizationTitle { get; init; } = "";

            public string personalizationDescription { get; init; } = "";
        }

        /// <summary>The player's answer.</summary>
        public sealed record ConsentStatus
        {
            public string providerName { get; init; } = "";

            public string consentForDataUsage { get; init; } = "";

            public string consentForPersonalization { get; init; } = "";

            public long consentDate { get; init; }

            public long expiredDate { get; init; }
        }
    }
}
