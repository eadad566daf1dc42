using System.Text.Json.Nodes;
using static vexa.BridgeJson;

namespace vexa;

/// <content>Sign-in with external accounts, and their links. A device without a platform refuses them all.</content>
public static partial class AuthV4
{
    public static void signIn(ProviderType providerType, Action<ResultAPI, PlayerInfo?> listener) =>
        Call("signIn", WrapPlayerListener(listener), ("providerType", $"{providerType}"));

    public static void signInWithAuthKey(string authKey, Action<ResultAPI, PlayerInfo?> listener) =>
        Call("signInWithAuthKey", WrapPlayerListener(listener), ("authKey", authKey));

    /// <param name="listener">Receives the other player if the account already belongs to one.</param>
    public static void connectWithAuthKey(string authKey, Action<ResultAPI, PlayerInfo?> listener) =>
        Call("connectWithAuthKey", WrapPlayerListener(listener, "conflictPlayer"), ("authKey", authKey));

    public static void disconnect(ProviderType providerType, Action<ResultAPI> listener) =>
        Call("disconnect", (result, _) => listener(result), ("providerType", $"{providerType}"));

    /// <summary>Lets the player choose between two accounts, which the game describes.</summary>
    public static void showConflictSelection(JsonObject currentPlayerData, JsonObject conflictPlayerData,
        Action<ResultAPI, PlayerInfo?> listener) =>
        Call("showConflictSelection", WrapPlayerListener(listener), ("currentPlayerData", currentPlayerData),
            ("conflictPlayerData", conflictPlayerData));

    public static void resolveConflict(Action<ResultAPI> listener) => Call("resolveConflict", (result, _) => listener(result));

    public static void showProfile(long playerId, Action<ResultAPI> listener) =>
        Call("showProfile", (result, _) => listener(result), ("playerId", playerId));

    /// <summary>Checks who is currently signed in with the provider.</summary>
    public static void checkProvider(ProviderType providerType, Action<ResultAPI, ProviderInfo> listener) =>
        Call("checkProvider", (result, answer) => listener(result, Read<ProviderInfo>(answer["providerInfo"]) ?? new ProviderInfo()),
            ("providerType", $"{providerType}"));

    /// <param name="listener">Receives the players' keys by the friends' IDs at the provider.</param>
    public static void getProviderFriendsList(ProviderType providerType,
        Action<ResultAPI, ProviderType, IReadOnlyDictionary<string, long>> listener) =>
        Call("getProviderFriendsList", (result, answer) => listener(result, getProviderType((string?)answer["providerType"] ?? ""),
            Read<Dictionary<string, long>>(answer["providerUserIdList"]) ?? []), ("providerType", $"{providerType}"));

    /// <summary>Fetches the platform's token that identifies the player in its chat.</summary>
    public static void getVexaChatwellLoginToken(Action<ResultAPI, string> listener) =>
        Call("getVexaChatwellLoginToken", (result, answer) => listener(result, (string?)answer["loginToken"] ?? ""));
}
