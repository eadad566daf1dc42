using System.Text.Json.Nodes;
using static vexa.BridgeJson;

namespace vexa;

/// <summary>The players' achievements and leaderboards on Apple's platform.</summary>
public static class ProviderApple
{
    public sealed record Achievement
    {
        public string identifier { get; init; } = "";

        public string percent { get; init; } = "";

        public bool completed { get; init; }
    }

    public static void reportScore(string score, string leaderboardIdentifier, Action<ResultAPI> listener) =>
        Request("reportScore", listener, ("score", score), ("leaderboardIdentifier", leaderboardIdentifier));

    public static void showLeaderboard(Action<ResultAPI> listener) => Request("showLeaderboard", listener);

    public static void loadAchievements(Action<ResultAPI, IReadOnlyList<Achievement>> listener) =>
        VEXABridgePlugin.Call(nameof(ProviderApple), "loadAchievements",
            (result, answer) => listener(result, ReadList<Achievement>(answer, "achievementList")));

    /// <param name="showsCompletionBanner">Whether the player is notified when the achievement is complete.</param>
    public static void reportAchievement(string percent, bool showsCompletionBanner, string achievementIdentifier,
        Action<ResultAPI> listener) =>
        Request("reportAchievement", listener, ("percent", percent), ("showsCompletionBanner", showsCompletionBanner),
            ("achievementIdentifier", achievementIdentifier));

    public static void showAchievements(Action<ResultAPI> listener) => Request("showAchievements", listener);

    public static void resetAchievements(Action<ResultAPI> listener) => Request("resetAchievements", listener);

    static void Request(string method, Action<ResultAPI> listener, params ReadOnlySpan<(string, JsonNode?)> parameters) =>
        VEXABridgePlugin.Request(nameof(ProviderApple), method, listener, parameters);
}
