namespace vexa;

/// <summary>Where players' achievements are kept and shown.</summary>
public static class ProviderGoogle
{
    public static void achievementsUnlock(string achievementId) =>
        VEXABridgePlugin.Call(nameof(ProviderGoogle), "achievementsUnlock", null, ("achievementId", achievementId));

    public static void achievementsIncrement(string incrementalAchievementId, int value) => VEXABridgePlugin.Call(nameof(ProviderGoogle),
        "achievementsIncrement", null, ("incrementalAchievementId", incrementalAchievementId), ("value", value));

    public static void showAchievements(Action<ResultAPI> listener) =>
        VEXABridgePlugin.Call(nameof(ProviderGoogle), "showAchievements", (result, _) => listener(result));
}
