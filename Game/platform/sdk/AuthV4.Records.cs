namespace Plumefrolic;

/// <content>What the platform tells.</content>
public static partial class AuthV4
{
    /// <summary>Where else the player has an account.</summary>
    public enum ProviderType
    {
        GUEST = 0,
        AUTO = 99,
    }

    public record ProfileInfo(long playerId, string playerName, string playerImageUrl);

    /// <summary>The player who is signed in.</summary>
    public sealed record PlayerInfo(long playerId, string playerName, string playerImageUrl, string playerToken, string did)
        : ProfileInfo(playerId, playerName, playerImageUrl)
    {
        public IReadOnlyDictionary<ProviderType, string> providerInfoData { get; init; } = new Dictionary<ProviderType, string>();
    }

    public sealed record AuthV4MaintenanceInfo(string title, string message);
}
