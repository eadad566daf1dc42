using System.Text.Json.Nodes;
using static vexa.BridgeJson;

namespace vexa;

/// <summary>The player's friends on Facebook.</summary>
public static class SocialFacebook
{
    public static void getMyProfile(Action<ResultAPI, IReadOnlyList<ProfileFacebook>> listener) =>
        RequestList("getMyProfile", "profileList", listener);

    public static void getFriends(Action<ResultAPI, IReadOnlyList<ProfileFacebook>> listener) =>
        RequestList("getFriends", "profileList", listener);

    public static void sendMessageFacebook(FacebookMessage messageContents, Action<ResultAPI> listener) =>
        VEXABridgePlugin.Request(nameof(SocialFacebook), "sendMessageFacebook", listener, ("messageContents", Write(messageContents)));

    /// <param name="listener">Receives the friends whom the player has invited.</param>
    public static void showInvitationDialog(FacebookMessage inviteContents, Action<ResultAPI, IReadOnlyList<string>> listener) =>
        RequestList("showInvitationDialog", "invitedUserList", listener, ("inviteContents", Write(inviteContents)));

    public static void postFacebookWithContentURL(string contentURL, Action<ResultAPI> listener) =>
        VEXABridgePlugin.Request(nameof(SocialFacebook), "postFacebookWithContentURL", listener, ("contentURL", contentURL));

    public static bool isLogin() => (bool?)VEXABridgePlugin.Call(nameof(SocialFacebook), "isLogin")["isLogin"] ?? false;

    static void RequestList<T>(string method, string field, Action<ResultAPI, IReadOnlyList<T>> listener,
        params ReadOnlySpan<(string, JsonNode?)> parameters) =>
        VEXABridgePlugin.Call(nameof(SocialFacebook), method, (result, answer) => listener(result, ReadList<T>(answer, field)), parameters);
}
