using System.Text;

namespace vexa;

/// <summary>The players' achievements and leaderboards on Google's platform.</summary>
public static class ProviderGoogle
{
    /// <summary>Reveals a hidden achievement.</summary>
    public static void achievementsReveal(string achievementId, Action<ResultAPI>? listener = null) =>
        VEXABridgePlugin.Request(nameof(ProviderGoogle), "achievementsReveal", listener, ("achievementId", achievementId));

    public static void achievementsUnlock(string achievementId, Action<ResultAPI>? listener = null) =>
        VEXABridgePlugin.Request(nameof(ProviderGoogle), "achievementsUnlock", listener, ("achievementId", achievementId));

    public static void achievementsIncrement(string incrementalAchievementId, int value, Action<ResultAPI>? listener = null) =>
        VEXABridgePlugin.Request(nameof(ProviderGoogle), "achievementsIncrement", listener,
            ("incrementalAchievementId", incrementalAchievementId), ("value", value));

    public static void showAchievements(Action<ResultAPI> listener) =>
        VEXABridgePlugin.Request(nameof(ProviderGoogle), "showAchievements", listener);

    public static void leaderboardsSubmitScore(string leaderboardId, long score, Action<ResultAPI>? listener = null) =>
        VEXABridgePlugin.Request(nameof(ProviderGoogle), "leaderboardsSubmitScore", listener, ("leaderboardId", leaderboardId),
            ("score", score));

    public static void showLeaderboards(Action<ResultAPI> listener) =>
        VEXABridgePlugin.Request(nameof(ProviderGoogle), "showLeaderboards", listener);

    /// <param name="listener">Receives the player's ID there, and the code that proves it.</param>
    public static void getGooglePlayerId(Action<ResultAPI, string, string> listener) =>
        VEXABridgePlugin.Call(nameof(ProviderGoogle), "getGooglePlayerId", (result, answer) =>
            listener(result, Decode((string?)answer["googlePlayerId"]), Decode((string?)answer["authCode"])));

    static string Decode(string? text) => Encoding.UTF8.GetString(Convert.FromBase64String(text ?? ""));
}
