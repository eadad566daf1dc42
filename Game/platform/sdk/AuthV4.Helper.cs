using System.Globalization;
using System.Text.Json.Nodes;
using static vexa.BridgeJson;

namespace vexa;

public static partial class AuthV4
{
    /// <content>External accounts, with their achievements and leaderboards.</content>
    public static partial class Helper
    {
        /// <summary>Synchronises the player's account with the external one.</summary>
        public static void syncAccount(ProviderType providerType, Action<ResultAPI, PlayerInfo?> listener) =>
            Call("syncAccount", listener, ("providerType", $"{providerType}"));

        public static void signOut(Action<ResultAPI, PlayerInfo?> listener) => Call("signOut", listener);

        public static void connect(ProviderType providerType, Action<ResultAPI, PlayerInfo?> listener) =>
            Call("connect", listener, ("providerType", $"{providerType}"));

        public static void disconnect(ProviderType providerType, Action<ResultAPI, PlayerInfo?> listener) =>
            Call("disconnect", listener, ("providerType", $"{providerType}"));

        /// <param name="viewInfo">The game's description of the other account.</param>
        public static void showConflict(ConflictSingleViewInfo viewInfo, Action<ResultAPI, PlayerInfo?> listener) =>
            Call("showConflict", listener, ("playerData", viewInfo.Write()));

        public static void switchAccount(Action<ResultAPI, PlayerInfo?> listener) => Call("switchAccount", listener);

        public static void resolveConflict(Action<ResultAPI, PlayerInfo?> listener) => Call("resolveConflict", listener);

        /// <summary>The kinds of external accounts that the platform can link.</summary>
        public static IReadOnlyList<ProviderType> getIDPList() =>
            [.. ReadList<string>(VEXABridgePlugin.Call(Service, "getIDPList"), "idpList").Select(getProviderType)];

        public static void showLeaderboard(Action<ResultAPI, PlayerInfo?> listener) => Call("showLeaderboard", listener);

        public static void showAchievements(Action<ResultAPI, PlayerInfo?> listener) => Call("showAchievements", listener);

        public static void leaderboardsSubmitScore(string leaderboardId, long score, Action<ResultAPI, PlayerInfo?>? listener = null) =>
            Call("leaderboardsSubmitScore", listener, ("leaderboardId", leaderboardId), ("score", score));

        public static void achievementsReveal(string achievementId, Action<ResultAPI, PlayerInfo?>? listener = null) =>
            Call("achievementsReveal", listener, ("achievementId", achievementId));

        public static void achievementsUnlock(string achievementId, Action<ResultAPI, PlayerInfo?>? listener = null) =>
            Call("achievementsUnlock", listener, ("achievementId", achievementId));

        public static void achievementsIncrement(string achievementId, int value) =>
            Call("achievementsIncrement", null, ("achievementId", achievementId), ("value", value));

        public static void achievementsIncrement(string incrementalAchievementId, int value, Action<ResultAPI, PlayerInfo?> listener) =>
            Call("achievementsIncrement", listener, ("incrementalAchievementId", incrementalAchievementId), ("value", value));

        static void Call(string method, Action<ResultAPI, PlayerInfo?>? listener, params ReadOnlySpan<(string, JsonNode?)> parameters) =>
            VEXABridgePlugin.Call(Service, method, listener is null ? null : WrapPlayerListener(listener), parameters);

        /// <summary>The game's description of an account, by which the player recognises it.</summary>
        public sealed record ConflictSingleViewInfo(long playerId)
        {
            public Dictionary<string, string> playerData { get; } = [];

            public void setValue(string key, string value) => playerData[key] = value;

            public void setValue(string key, int value) => setValue(key, value.ToString(CultureInfo.InvariantCulture));

            public void setValue(string key, double value) => setValue(key, value.ToString(CultureInfo.InvariantCulture));

            public JsonObject Write() => new() { ["player_id"] = playerId, ["game_data"] = BridgeJson.Write(playerData) };
        }
    }
}
