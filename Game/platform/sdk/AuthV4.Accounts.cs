using System.Text.Json.Nodes;
using static vexa.BridgeAnswer;

namespace vexa;

/// <content>Ways in by other accounts, and what links them. A device without a platform refuses them all.</content>
public static partial class AuthV4
{
    public static void signIn(ProviderType providerType, Action<ResultAPI, PlayerInfo?> listener) =>
        Call("signIn", ForPlayer(listener), ("providerType", $"{providerType}"));

    public static void signInWithAuthKey(string authKey, Action<ResultAPI, PlayerInfo?> listener) =>
        Call("signInWithAuthKey", ForPlayer(listener), ("authKey", authKey));

    /// <param name="listener">If that account belongs to another player already, it gets this player.</param>
    public static void connectWithAuthKey(string authKey, Action<ResultAPI, PlayerInfo?> listener) =>
        Call("connectWithAuthKey", ForPlayer(listener, "conflictPlayer"), ("authKey", authKey));

    public static void disconnect(ProviderType providerType, Action<ResultAPI> listener) =>
        Call("disconnect", (result, _) => listener(result), ("providerType", $"{providerType}"));

    /// <summary>Lets the player choose between two accounts, with what the game tells of each.</summary>
    public static void showConflictSelection(JsonObject currentPlayerData, JsonObject conflictPlayerData,
        Action<ResultAPI, PlayerInfo?> listener) =>
        Call("showConflictSelection", ForPlayer(listener), ("currentPlayerData", currentPlayerData),
            ("conflictPlayerData", conflictPlayerData));

    public static void resolveConflict(Action<ResultAPI> listener) => Call("resolveConflict", (result, _) => listener(result));

    public static void showProfile(long playerId, Action<ResultAPI> listener) =>
        Call("showProfile", (result, _) => listener(result), ("playerId", playerId));

    /// <summary>Asks who is signed in there at the moment.</summary>
    public static void checkProvider(ProviderType providerType, Action<ResultAPI, ProviderInfo> listener) =>
        Call("checkProvider", (result, answer) => listener(result, Read<ProviderInfo>(answer["providerInfo"]) ?? new ProviderInfo()),
            ("providerType", $"{providerType}"));

    /// <param name="listener">Gets the players by their friends' names there.</param>
    public static void getProviderFriendsList(ProviderType providerType,
        Action<ResultAPI, ProviderType, IReadOnlyDictionary<string, long>> listener) =>
        Call("getProviderFriendsList", (result, answer) => listener(result, getProviderType((string?)answer["providerType"] ?? ""),
            Read<Dictionary<string, long>>(answer["providerUserIdList"]) ?? []), ("providerType", $"{providerType}"));

    /// <summary>The platform's word for the player towards its chat.</summary>
    public static void getVexaChatwellLoginToken(Action<ResultAPI, string> listener) =>
        Call("getVexaChatwellLoginToken", (result, answer) => listener(result, (string?)answer["loginToken"] ?? ""));
}
