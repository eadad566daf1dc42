namespace vexa;

/// <content>The platform's records of players and accounts.</content>
public static partial class AuthV4
{
    /// <summary>The providers of external accounts.</summary>
    public enum ProviderType
    {
        GUEST = 0,
        VEXA = 1,
        FACEBOOK = 2,
        GOOGLE = 3,
        QQ = 4,
        VK = 6,
        WECHAT = 7,
        APPLE = 8,
        SIGNIN_APPLE = 9,
        LINE = 10,
        WEVERSE = 12,
        GOOGLE_PLAY_GAMES = 14,
        HUAWEI = 15,
        STEAM = 18,
        X = 19,
        CUSTOM = 98,
        AUTO = 99,
    }

    public record ProfileInfo
    {
        public long playerId { get; init; }

        public string playerName { get; init; } = "";

        public string playerImageUrl { get; init; } = "";
    }

    /// <summary>The player who is signed in.</summary>
    public sealed record PlayerInfo : ProfileInfo
    {
        /// <summary>The platform's token that proves the player's identity.</summary>
        public string playerToken { get; init; } = "";

        /// <summary>The device's number.</summary>
        public string did { get; init; } = "";

        public IReadOnlyList<ProviderInfo> providerInfoData { get; init; } = [];

        /// <summary>Accounts with custom providers, which differ only by name.</summary>
        public IReadOnlyList<ProviderInfo> customProviderInfoData { get; init; } = [];
    }

    /// <summary>An external account that is linked to the player's.</summary>
    public sealed record ProviderInfo
    {
        public ProviderType providerType { get; init; }

        public string providerName { get; init; } = "";

        public string providerUserId { get; init; } = "";

        public string providerEmail { get; init; } = "";
    }

    /// <summary>What a button of a notice does.</summary>
    public enum AuthV4MaintenanceActionType
    {
        OPEN_URL = 1,
        EXIT = 2,
        DONE = 3,
    }

    public sealed record AuthV4MaintenanceExtraButton
    {
        public AuthV4MaintenanceActionType action { get; init; }

        public string url { get; init; } = "";

        public string button { get; init; } = "";
    }

    /// <summary>Why players are kept out at the moment.</summary>
    public sealed record AuthV4MaintenanceInfo
    {
        public string title { get; init; } = "";

        public string message { get; init; } = "";

        public string button { get; init; } = "";

        public AuthV4MaintenanceActionType action { get; init; }

        public string url { get; init; } = "";

        /// <summary>In seconds.</summary>
        public int remainingTime { get; init; }

        /// <summary>Formatted for players; empty if unknown.</summary>
        public string startDate { get; init; } = "";

        public string endDate { get; init; } = "";

        public string customerButton { get; init; } = "";

        public string customerLink { get; init; } = "";

        public IReadOnlyList<AuthV4MaintenanceExtraButton> exButtons { get; init; } = [];
    }
}
