using System.Text.Json.Nodes;
using static vexa.BridgeJson;

namespace vexa;

/// <content>Events that bring players into the game from outside, such as a link.</content>
public static partial class Promotion
{
    /// <summary>Tells the platform whether the game can follow links now.</summary>
    public static ResultAPI setEngagementReady(bool isReady) =>
        ResultAPI.Read(VEXABridgePlugin.Call(nameof(Promotion), "setEngagementReady", parameters: ("isReady", isReady))["resultAPI"]
            ?? new JsonObject());

    /// <param name="listener">Called for each event, with the event's data if there is any.</param>
    public static void setEngagementListener(Action<ResultAPI, EngagementEventType, EngagementEventState, JsonObject?> listener) =>
        VEXABridgePlugin.Listen(nameof(Promotion), "setEngagementHandler", (result, answer) =>
        {
            if (answer["handler"] is null) return;
            listener(result, ReadEnum(answer["engagementEventType"], EngagementEventType.EVENT_TYPE),
                ReadEnum(answer["engagementEventState"], EngagementEventState.BEGIN), answer["param"] as JsonObject);
        });

    /// <returns>Whether the platform recognises the link.</returns>
    public static bool processURI(string uri) =>
        (bool?)VEXABridgePlugin.Call(nameof(Promotion), "processURI", parameters: ("URI", uri))["processURI"] ?? false;
}
