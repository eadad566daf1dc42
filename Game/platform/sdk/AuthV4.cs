using System.Text.Json.Nodes;
using static vexa.BridgeJson;

namespace vexa;

/// <summary>Sign-in with the platform's accounts.</summary>
public static partial class AuthV4
{
    /// <param name="listener">Receives whether the player can sign in without being asked, the device's number, and the providers that can
    /// be linked.</param>
    public static void setup(Action<ResultAPI, bool, string, IReadOnlyList<ProviderType>> listener) =>
        Call("setup", (result, answer) => listener(result, (bool?)answer["isAutoSignIn"] ?? false, (string?)answer["did"] ?? "",
            [.. ReadList<string>(answer, "providerTypeList").Select(getProviderType)]));

    /// <summary>Asks the player to sign in.</summary>
    public static void showSignIn(Action<ResultAPI, PlayerInfo?> listener) => Call("showSignIn", WrapPlayerListener(listener));

    public static void signOut(Action<ResultAPI> listener) => Call("signOut", (result, _) => listener(result));

    /// <summary>Links the player's account to an external one.</summary>
    /// <param name="listener">Receives the other player if the external account already belongs to one.</param>
    public static void connect(ProviderType providerType, Action<ResultAPI, PlayerInfo?> listener) =>
        Call("connect", WrapPlayerListener(listener, "conflictPlayer"), ("providerType", $"{providerType}"));

    /// <summary>Decides which of two players the linked account belongs to.</summary>
    public static void selectConflict(long selectedPlayerId, Action<ResultAPI, PlayerInfo?> listener) =>
        Call("selectConflict", WrapPlayerListener(listener), ("selectedPlayerId", selectedPlayerId));

    public static void getProfile(IEnumerable<long> playerIdList, Action<ResultAPI, IReadOnlyList<ProfileInfo>> listener) =>
        Call("getProfile", (result, answer) => listener(result, ReadList<ProfileInfo>(answer, "profileInfoList")),
            ("playerIdList", new JsonArray([.. playerIdList.Select(static id => JsonValue.Create($"{id}"))])));

    /// <param name="isShow">Whether the platform informs the player itself.</param>
    public static void checkMaintenance(bool isShow, Action<ResultAPI, IReadOnlyList<AuthV4MaintenanceInfo>> listener) =>
        Call("checkMaintenance", (result, answer) => listener(result, ReadList<AuthV4MaintenanceInfo>(answer, "AuthV4MaintenanceInfoList")),
            ("isShow", isShow));

    /// <summary>Lets the platform turn away banned players.</summary>
    public static void checkBlacklist() => Call("checkBlacklist", static (_, _) => { }, ("isShow", true));

    public static ProviderType getProviderType(string name) =>
        Enum.TryParse(name, out ProviderType type) && $"{type}" == name ? type : ProviderType.GUEST;

    static void Call(string method, Action<ResultAPI, JsonObject> onAnswer, params ReadOnlySpan<(string, JsonNode?)> parameters) =>
        VEXABridgePlugin.Call(nameof(AuthV4), method, onAnswer, parameters);

    static Action<ResultAPI, JsonObject> WrapPlayerListener(Action<ResultAPI, PlayerInfo?> listener, string field = "playerInfo") =>
        (result, answer) => listener(result, Read<PlayerInfo>(answer[field]));

    /// <summary>Sign-in that asks the player only if necessary.</summary>
    public static partial class Helper
    {
        const string Service = nameof(AuthV4) + nameof(Helper);

        public static void signIn(Action<ResultAPI, PlayerInfo?> listener) =>
            VEXABridgePlugin.Call(Service, "signIn", WrapPlayerListener(listener));

        /// <summary>Deletes the account and signs out.</summary>
        public static void playerDelete(Action<ResultAPI, PlayerInfo?> listener) =>
            VEXABridgePlugin.Call(Service, "playerDelete", WrapPlayerListener(listener));

        /// <summary>Lets the player choose between two accounts that claim this device.</summary>
        public static void showConflict(Action<ResultAPI, PlayerInfo?> listener) =>
            VEXABridgePlugin.Call(Service, "showConflict", WrapPlayerListener(listener));
    }
}
