using System.Text.Json.Nodes;
using static vexa.BridgeJson;

namespace vexa;

/// <summary>The publisher's matchmaking service.</summary>
public static class MatchMaking
{
    /// <summary>A player's request for an opponent, and the state of the search.</summary>
    public sealed record MatchMakingData
    {
        public long matchPlayerId { get; init; }

        public int matchGameIndex { get; init; }

        public int matchId { get; init; }

        public string requestStatus { get; init; } = "";

        public string requestTimeUtc { get; init; } = "";

        public int requestPoint { get; init; }

        public string requestExtraData { get; init; } = "";

        public string matchingStatus { get; init; } = "";
    }

    /// <param name="point">The player's strength.</param>
    public static void requestMatchMaking(string matchId, int point, string extraData, Action<ResultAPI, MatchMakingData> listener) =>
        RequestMatchMakingData("requestMatchMaking", listener, ("matchId", matchId), ("point", point), ("extraData", extraData));

    public static void getRequestingStatus(string matchId, Action<ResultAPI, MatchMakingData> listener) =>
        RequestMatchMakingData("getRequestingStatus", listener, ("matchId", matchId));

    public static void deleteRequesting(string matchId, Action<ResultAPI> listener) =>
        VEXABridgePlugin.Request(nameof(MatchMaking), "deleteRequesting", listener, ("matchId", matchId));

    static void RequestMatchMakingData(string method, Action<ResultAPI, MatchMakingData> listener,
        params ReadOnlySpan<(string, JsonNode?)> parameters) =>
        VEXABridgePlugin.Call(nameof(MatchMaking), method,
            (result, answer) => listener(result, Read<MatchMakingData>(answer["matchMakingData"]) ?? new MatchMakingData()), parameters);
}
