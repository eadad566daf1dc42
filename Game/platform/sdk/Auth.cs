using System.Text.Json.Nodes;
using static vexa.BridgeJson;

namespace vexa;

/// <summary>Sign-in with the platform's older accounts.</summary>
public static partial class Auth
{
    public static void initialize(Action<ResultAPI, AuthInitResult> listener) =>
        Call("initialize", (result, answer) => listener(result, AuthInitResult.Read(answer["authInitResult"])));

    public static LoginType getLoginType() =>
        ReadEnum(VEXABridgePlugin.Call(nameof(Auth), "getLoginType")["getLoginType"], LoginType.GUEST);

    /// <param name="listener">Receives the current account, and the one that was used on this device before.</param>
    public static void login(LoginType loginType, Action<ResultAPI, LoginType, Account, Account> listener) =>
        Call("login", WrapAccountListener(listener), ("loginType", $"{loginType}"));

    /// <summary>Lets the player choose between two accounts, which the game describes.</summary>
    public static void showLoginSelection(JsonObject currentVidData, JsonObject usedVidData,
        Action<ResultAPI, LoginType, Account, Account> listener) =>
        Call("showLoginSelection", WrapAccountListener(listener), ("currentData", currentVidData), ("selectData", usedVidData));

    public static void bindLogin(string selectedVid, Action<ResultAPI, LoginType, Account, Account> listener) =>
        Call("bindLogin", WrapAccountListener(listener), ("selectedVid", selectedVid));

    public static void logout(Action<ResultAPI> listener) => VEXABridgePlugin.Request(nameof(Auth), "logout", listener);

    public static Account getAccount() =>
        Read<Account>(VEXABridgePlugin.Call(nameof(Auth), "getAccount")["getAccount"]) ?? new Account();

    public static void showTerms(Action<ResultAPI> listener) => VEXABridgePlugin.Request(nameof(Auth), "showTerms", listener);

    /// <param name="isShow">Whether the platform informs the player itself.</param>
    public static void checkMaintenance(bool isShow, Action<ResultAPI, AuthMaintenanceInfo> listener) =>
        Call("checkMaintenance", (result, answer) => listener(result, AuthMaintenanceInfo.Read(answer["authMaintenanceInfo"])),
            ("isShow", isShow));

    public static void showAdultConfirm(Action<ResultAPI> listener) =>
        VEXABridgePlugin.Request(nameof(Auth), "showAdultConfirm", listener);

    public static void reset() => VEXABridgePlugin.Call(nameof(Auth), "reset");

    /// <summary>Fetches the texts that explain the device's permission requests to the player.</summary>
    public static void requestPermissionViewData(Action<ResultAPI, PermissionViewData?> listener) =>
        Call("requestPermissionViewData", (result, answer) => listener(result, Read<PermissionViewData>(answer["data"])));

    /// <summary>Lets players in while the platform's accounts are unavailable.</summary>
    public static bool setEmergencyMode() =>
        (bool?)VEXABridgePlugin.Call(nameof(Auth), "setEmergencyMode")["isEmergencyMode"] ?? false;

    static Action<ResultAPI, JsonObject> WrapAccountListener(Action<ResultAPI, LoginType, Account, Account> listener) =>
        (result, answer) => listener(result, ReadEnum(answer["loginType"], LoginType.GUEST),
            Read<Account>(answer["currentAccount"]) ?? new Account(), Read<Account>(answer["usedAccount"]) ?? new Account());

    static void Call(string method, Action<ResultAPI, JsonObject> onAnswer, params ReadOnlySpan<(string, JsonNode?)> parameters) =>
        VEXABridgePlugin.Call(nameof(Auth), method, onAnswer, parameters);
}
