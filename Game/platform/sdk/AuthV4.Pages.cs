using System.Text.Json.Nodes;
using static vexa.BridgeJson;

namespace vexa;

/// <content>Pages about the player's account, and data that is available at once.</content>
public static partial class AuthV4
{
    /// <summary>Opens the page for support requests.</summary>
    public static void showInquiry(Action<ResultAPI>? listener = null) => Request("showInquiry", listener);

    /// <summary>Opens the page with the player's earlier support requests.</summary>
    public static void showMyInquiry(Action<ResultAPI>? listener = null) => Request("showMyInquiry", listener);

    public static void showChatbotInquiry(string additionalInfo, Action<ResultAPI>? listener = null) =>
        Request("showChatbotInquiry", listener, ("additionalInfo", additionalInfo));

    public static void showTerms(Action<ResultAPI>? listener = null) => Request("showTerms", listener);

    public static void showAdultConfirm(Action<ResultAPI>? listener = null) => Request("showAdultConfirm", listener);

    public static void showDeviceManagement(Action<ResultAPI>? listener = null) => Request("showDeviceManagement", listener);

    /// <summary>Makes the platform ask the player for consent again.</summary>
    public static void resetAgreement() => Request("resetAgreement", null);

    /// <summary>Makes the platform forget who was signed in here.</summary>
    public static void reset() => Request("reset", null);

    public static void playerDelete(Action<ResultAPI> listener) => Request("playerDelete", listener);

    public static void disconnectWithName(string providerName, Action<ResultAPI> listener) =>
        Request("disconnectWithName", listener, ("providerName", providerName));

    /// <summary>Whether the player can sign in without being asked.</summary>
    public static bool isAutoSignIn() => (bool?)Query("isAutoSignIn")["isAutoSignIn"] ?? false;

    /// <summary>Null while nobody is signed in.</summary>
    public static PlayerInfo? getPlayerInfo() => Read<PlayerInfo>(Query("getPlayerInfo")["getPlayerInfo"]);

    /// <summary>Whether the player is under 13.</summary>
    public static bool getAgeGateU13() => (bool?)Query("getAgeGateU13")["ageGateU13"] ?? false;

    /// <summary>Checks whether the player is banned.</summary>
    /// <param name="isShow">Whether the platform informs the player itself.</param>
    public static void checkBlacklist(bool isShow, Action<ResultAPI, IReadOnlyList<AuthV4MaintenanceInfo>> listener) =>
        Call("checkBlacklist", (result, answer) => listener(result, ReadList<AuthV4MaintenanceInfo>(answer, "AuthV4MaintenanceInfoList")),
            ("isShow", isShow));

    /// <param name="listener">Called whenever the player signs in or out with a provider.</param>
    public static void setProviderChangedListener(Action<ResultAPI, ProviderInfo> listener) =>
        VEXABridgePlugin.Listen(nameof(AuthV4), "setProviderChangedListener",
            (result, answer) => listener(result, Read<ProviderInfo>(answer["providerInfo"]) ?? new ProviderInfo()));

    /// <summary>Fetches the texts that explain the device's permission requests to the player.</summary>
    public static void requestPermissionViewData(Action<ResultAPI, PermissionViewData?> listener) =>
        Call("requestPermissionViewData", (result, answer) => listener(result, Read<PermissionViewData>(answer["data"])));

    /// <param name="listener">Receives whether the player has closed the dialog.</param>
    public static void showGameCenterLoginCancelDialog(Action<bool> listener) =>
        Call("showGameCenterLoginCancelDialog", (_, answer) => listener(answer.ContainsKey("isDismiss")));

    static JsonObject Query(string method) => VEXABridgePlugin.Call(nameof(AuthV4), method);

    static void Request(string method, Action<ResultAPI>? listener, params ReadOnlySpan<(string, JsonNode?)> parameters) =>
        VEXABridgePlugin.Request(nameof(AuthV4), method, listener, parameters);
}
