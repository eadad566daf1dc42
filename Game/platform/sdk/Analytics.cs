using System.Text.Json;
using System.Text.Json.Nodes;
using static vexa.BridgeJson;

namespace vexa;

/// <summary>The publisher's analytics, and the player's consent to them.</summary>
public static partial class Analytics
{
    /// <returns>Whether the platform has accepted it.</returns>
    public static bool sendAnalyticsLog(JsonObject logData) =>
        (bool?)Call("sendAnalyticsLog", ("logData", logData))["sendAnalyticsLog"] ?? false;

    public static void setEnableTracker(TrackingType trackingType, bool isEnable) =>
        Call("setEnableTracker", ("trackingType", $"{trackingType}"), ("isEnable", isEnable));

    /// <summary>For services that <see cref="TrackingType"/> doesn't contain.</summary>
    public static void setEnableTracker(string name, bool isEnable) =>
        Call("setEnableTrackerWithName", ("name", name), ("isEnable", isEnable));

    public static void sendEvent(string eventName) => Call("sendEvent", ("eventName", eventName));

    public static void sendTutorialComplete() => Call("sendTutorialComplete");

    /// <summary>The number of logs that the platform still has to send.</summary>
    public static uint getRemainAnalyticsLogCount() =>
        (uint?)Call("getRemainAnalyticsLogCount")["getRemainAnalyticsLogCount"] ?? 0;

    public static void sendAdRevenueEvent(AnalyticsAdRevenue analyticsAdRevenue) =>
        Call("sendAdRevenueEvent", ("analyticsAdRevenue", Write(analyticsAdRevenue)));

    /// <summary>Reports how far the player has come on the way into the game.</summary>
    public static void sendUserEntryFunnelsLogs(string funnelTrack, string optionTag) =>
        Call("sendUserEntryFunnelsLogs", ("funnelTrack", funnelTrack), ("optionTag", optionTag));

    public static void setConsent(string providerName, IReadOnlyDictionary<string, string> settings) =>
        Call("setConsent", ("providerName", providerName), ("settings", JsonSerializer.Serialize(settings)));

    public static IReadOnlyDictionary<string, string> getConsent(string providerName) =>
        DataStore.Read((string?)Call("getConsent", ("providerName", providerName))["settings"]) ?? [];

    /// <summary>Asks the player for consent, but only once.</summary>
    /// <param name="checkCmp">Whether to skip the question if another consent tool has already asked it.</param>
    public static void showConsentModeIfRequire(bool checkCmp, ConsentMode? consentMode,
        Action<ResultAPI, IReadOnlyList<ConsentMode.ConsentStatus>> listener) =>
        VEXABridgePlugin.Call(nameof(Analytics), "showConsentModeIfRequire", WrapConsentListener(listener), ("checkCmp", checkCmp),
            ("consentMode", Write(consentMode)));

    public static void showConsentModeIfRequire(Action<ResultAPI, IReadOnlyList<ConsentMode.ConsentStatus>> listener) =>
        showConsentModeIfRequire(checkCmp: true, null, listener);

    public static void showConsentMode(ConsentMode? consentMode, Action<ResultAPI, IReadOnlyList<ConsentMode.ConsentStatus>> listener) =>
        VEXABridgePlugin.Call(nameof(Analytics), "showConsentMode", WrapConsentListener(listener), ("consentMode", Write(consentMode)));

    public static void showConsentMode(Action<ResultAPI, IReadOnlyList<ConsentMode.ConsentStatus>> listener) =>
        showConsentMode(null, listener);

    static Action<ResultAPI, JsonObject> WrapConsentListener(Action<ResultAPI, IReadOnlyList<ConsentMode.ConsentStatus>> listener) =>
        (result, answer) => listener(result, ReadList<ConsentMode.ConsentStatus>(answer, "statusList"));

    static JsonObject Call(string method, params ReadOnlySpan<(string, JsonNode?)> parameters) =>
        VEXABridgePlugin.Call(nameof(Analytics), method, null, parameters);
}
