using System.Text.Json.Nodes;
using static vexa.BridgeAnswer;

namespace vexa;

/// <content>What brings players into the game from outside, such as a link.</content>
public static partial class Promotion
{
    /// <summary>From now on the game can follow where players want to go.</summary>
    public static ResultAPI setEngagementReady(bool isReady) =>
        ResultAPI.Read(VEXABridgePlugin.Call(nameof(Promotion), "setEngagementReady", parameters: ("isReady", isReady))["resultAPI"]
            ?? new JsonObject());

    /// <param name="listener">Called each time; it gets what belongs to the event, if anything does.</param>
    public static void setEngagementListener(Action<ResultAPI, EngagementEventType, EngagementEventState, JsonObject?> listener) =>
        VEXABridgePlugin.Listen(nameof(Promotion), "setEngagementHandler", (result, answer) =>
        {
            if (answer["handler"] is null) return;
            listener(result, ReadName(answer["engagementEventType"], EngagementEventType.EVENT_TYPE),
                ReadName(answer["engagementEventState"], EngagementEventState.BEGIN), answer["param"] as JsonObject);
        });

    /// <returns>Whether the platform knows where the link leads.</returns>
    public static bool processURI(string uri) =>
        (bool?)VEXABridgePlugin.Call(nameof(Promotion), "processURI", parameters: ("URI", uri))["processURI"] ?? false;
}
