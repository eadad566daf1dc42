using System.Text.Json.Nodes;
using static vexa.BridgeAnswer;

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

        public static AuthInitResult Read(JsonNode? known) =>
            new((bool?)known?["isAuthorized"] ?? false, ReadName(known?["loginType"], LoginType.GUEST), (string?)known?["did"] ?? "")
            {
                isPGSLogin = (bool?)known?["isPGSLogin"] ?? false,
                playerName = (string?)known?["playerName"] ?? "",
                playerId = (string?)known?["playerId"] ?? "",
            };
    }

    /// <summary>Why players are kept out at the moment.</summary>
    public sealed record AuthMaintenanceInfo(string title, string message, string button)
    {
        public AuthMaintenanceActionType action { get; init; }

        public string url { get; init; } = "";

        /// <summary>In seconds.</summary>
        public int remainingTime { get; init; }

        public static AuthMaintenanceInfo Read(JsonNode? known) =>
            new((string?)known?["title"] ?? "", (string?)known?["message"] ?? "", (string?)known?["button"] ?? "")
            {
                action = ReadName(known?["action"], AuthMaintenanceActionType.DONE),
                url = (string?)known?["url"] ?? "",
                remainingTime = (int?)known?["remainingTime"] ?? 0,
            };
    }
}
