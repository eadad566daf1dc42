using System.Text.Json.Nodes;

namespace vexa;

/// <summary>Notices that reach the player outside the game.</summary>
public static class Push
{
    /// <param name="after">Seconds from now.</param>
    public static void registerLocalPush(int noticeID, string title, string msg, long after) =>
        VEXABridgePlugin.Call(nameof(Push), "registerLocalPush", null,
            ("localPush", new JsonObject { ["after"] = after, ["msg"] = msg, ["noticeID"] = noticeID, ["title"] = title }));

    public static void unregisterLocalPush(int noticeID) => VEXABridgePlugin.Call(nameof(Push), "unregisterLocalPush", null, ("noticeID", noticeID));
}
