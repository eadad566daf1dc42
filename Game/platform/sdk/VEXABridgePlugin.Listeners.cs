using System.Text.Json.Nodes;

namespace vexa;

/// <content>The listeners for answers. Most receive a single answer; pages and spontaneous events send several.</content>
public sealed partial class VEXABridgePlugin
{
    /// <summary>Permanent listeners by service and method, which receive every event.</summary>
    static readonly Dictionary<(string? Service, string? Method), Listener> permanentListeners = [];

    /// <param name="PendingEvents">The events that a page can still send, each once; null if there is a single answer.</param>
    sealed record Listener(string Service, Action<ResultAPI, JsonObject> OnAnswer, HashSet<string>? PendingEvents = null);

    /// <summary>Makes a call whose answer contains only the result.</summary>
    public static void Request(string service, string method, Action<ResultAPI>? onAnswer = null,
        params ReadOnlySpan<(string Key, JsonNode? Value)> parameters) =>
        Call(service, method, onAnswer is null ? null : (result, _) => onAnswer(result), parameters);

    /// <summary>Opens one of the platform's pages.</summary>
    /// <param name="events">The events that the listener receives, each once.</param>
    public static void OpenPage(string service, string method, IEnumerable<string> events, Action<ResultAPI, JsonObject>? onEvent,
        params ReadOnlySpan<(string Key, JsonNode? Value)> parameters) =>
        Send(CreateCall(service, method, parameters), onEvent is null ? null : new Listener(service, onEvent, [.. events]));

    /// <param name="onEvent">Called for every event. Replaces the previous listener.</param>
    public static void Listen(string service, string method, Action<ResultAPI, JsonObject> onEvent)
    {
        permanentListeners[(service, method)] = new Listener(service, onEvent);
        JsonObject call = CreateCall(service, method, []);
        call["handler"] = handlerId++;
        nativeCaller?.callNative(call);
    }

    static Listener? FindListener(JsonObject answer)
    {
        if (permanentListeners.TryGetValue(((string?)answer["class"], (string?)answer["method"]), out Listener? permanentListener))
            return permanentListener;
        int id = (int?)answer["handler"] ?? -1;
        if (!callbackHandler.TryGetValue(id, out Listener? listener)) return null;
        if (listener.PendingEvents is { } events && !events.Remove($"{answer["promotionEventType"]}".ToUpperInvariant())) return null;
        if (listener.PendingEvents is not { Count: > 0 }) callbackHandler.Remove(id);
        return listener;
    }
}
