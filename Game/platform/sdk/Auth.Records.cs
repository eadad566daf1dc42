using System.Text.Json.Nodes;
using static vexa.BridgeJson;

namespace vexa;

/// <content>The records of the platform's older accounts.</content>
public static partial class Auth
{
    public enum LoginType
    {
        GUEST = 0,
        ACCOUNT = 1,
        SELECT = 2,
        AUTO = 3,
    }

    public enum AuthMaintenanceActionType
    {
        OPEN_URL = 0,
        EXIT = 1,
        DONE = 2,
    }

    public sealed record Account
    {
        public string vid { get; init; } = "";

        public string uid { get; init; } = "";

        public string did { get; init; } = "";

        public string accessToken { get; init; } = "";
    }

    /// <summary>The account that is known at the start.</summary>
    public sealed record AuthInitResult(bool isAuthorized, LoginType loginType, string did)
    {
        public bool isPGSLogin { get; init; }

        public string playerName { get; init; } = "";

        public string playerId { get; init; } = "";

        public static AuthInitResult Read(JsonNode? json) =>
            new((bool?)json?["isAuthorized"] ?? false, ReadEnum(json?["loginType"], LoginType.GUEST), (string?)json?["did"] ?? "")
            {
                isPGSLogin = (bool?)json?["isPGSLogin"] ?? false,
                playerName = (string?)json?["playerName"] ?? "",
                playerId = (string?)json?["playerId"] ?? "",
            };
    }

    /// <summary>Why players are kept out at the moment.</summary>
    public sealed record AuthMaintenanceInfo(string title, string message, string button)
    {
        public AuthMaintenanceActionType action { get; init; }

        public string url { get; init; } = "";

        /// <summary>In seconds.</summary>
        public int remainingTime { get; init; }

        public static AuthMaintenanceInfo Read(JsonNode? json) =>
            new((string?)json?["title"] ?? "", (string?)json?["message"] ?? "", (string?)json?["button"] ?? "")
            {
                action = ReadEnum(json?["action"], AuthMaintenanceActionType.DONE),
                url = (string?)json?["url"] ?? "",
                remainingTime = (int?)json?["remainingTime"] ?? 0,
            };
    }
}
