using System.Text.Json.Nodes;
using static vexa.BridgeJson;

namespace vexa;

/// <summary>Players and their friends across all of the publisher's games.</summary>
public static class SocialVexa
{
    public static void getMyProfile(Action<ResultAPI, IReadOnlyList<ProfileVexa>> listener) => RequestProfiles("getMyProfile", listener);

    /// <param name="comment">The player's description of himself.</param>
    public static void setMyProfile(string comment, Action<ResultAPI> listener) =>
        Request("setMyProfile", listener, ("comment", comment));

    public static void getProfiles(IEnumerable<string> vidList, Action<ResultAPI, IReadOnlyList<ProfileVexa>> listener) =>
        RequestProfiles("getProfiles", listener, ("vidList", Write(vidList)));

    public static void getFriends(FriendType friendType, Action<ResultAPI, IReadOnlyList<ProfileVexa>> listener) =>
        RequestProfiles("getFriends", listener, ("friendType", $"{friendType}"));

    public static void sendMessage(MessageContent messageContent, Action<ResultAPI> listener) =>
        Request("sendMessage", listener, ("messageContent", Write(messageContent)));

    public static void sendInvitationMessage(MessageContent messageContent, Action<ResultAPI> listener) =>
        Request("sendInvitationMessage", listener, ("inviteContents", Write(messageContent)));

    /// <summary>Opens one of the publisher's pages about a player.</summary>
    public static void showVexaDialog(VexaDialogType dialogType, string vid, Action<ResultAPI> listener) =>
        Request("showVexaDialog", listener, ("vexaDialogType", $"{dialogType}"), ("vid", vid));

    public static void showVexaDialog(VexaDialogType dialogType, string vid, string additionalInfo, Action<ResultAPI> listener) =>
        Request("showVexaDialog", listener, ("vexaDialogType", $"{dialogType}"), ("vid", vid), ("additionalInfo", additionalInfo));

    /// <summary>Fetches the number of new messages.</summary>
    public static void getBadgeInfo(Action<ResultAPI, SocialBadge> listener) =>
        VEXABridgePlugin.Call(nameof(SocialVexa), "getBadgeInfo",
            (result, answer) => listener(result, Read<SocialBadge>(answer["socialBadge"]) ?? new SocialBadge()));

    static void Request(string method, Action<ResultAPI> listener, params ReadOnlySpan<(string, JsonNode?)> parameters) =>
        VEXABridgePlugin.Request(nameof(SocialVexa), method, listener, parameters);

    static void RequestProfiles(string method, Action<ResultAPI, IReadOnlyList<ProfileVexa>> listener,
        params ReadOnlySpan<(string, JsonNode?)> parameters) =>
        VEXABridgePlugin.Call(nameof(SocialVexa), method,
            (result, answer) => listener(result, ReadList<ProfileVexa>(answer, "profileList")), parameters);
}
