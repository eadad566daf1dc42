using System.Text.Json.Nodes;

namespace vexa;

/// <content>The listeners for answers. Most receive a single answer; pages and spontaneous events send several.</content>
public sealed partial class VEXABridgePlugin
{
    /// <summary>Permanent listeners by service and method, which receive every event.</summary>
    static readonly Dictionary<(string? Service, string? Method), Listener> standing = [];

    /// <param name="Events">The events that a page can still send, each once; null if there is a single answer.</param>
    sealed record Listener(string Service, Action<ResultAPI, JsonObject> Answer, HashSet<string>? Events = null);

    /// <summary>Makes a call whose answer contains only the result.</summary>
    public static void Request(string service, string method, Action<ResultAPI>? answered = null,
        params ReadOnlySpan<(string Key, JsonNode? Value)> parameters) =>
        Call(service, method, answered is null ? null : (result, _) => answered(result), parameters);

    /// <summary>Opens one of the platform's pages.</summary>
    /// <param name="events">The events that the listener receives, each once.</param>
    public static void OpenPage(string service, string method, IEnumerable<string> events, Action<ResultAPI, JsonObject>? happened,
        params ReadOnlySpan<(string Key, JsonNode? Value)> parameters) =>
        Send(Write(service, method, parameters), happened is null ? null : new Listener(service, happened, [.. events]));

    /// <param name="happened">Called for every event. Replaces the previous listener.</param>
    public static void Listen(string service, string method, Action<ResultAPI, JsonObject> happened)
    {
        standing[(service, method)] = new Listener(service, happened);
        JsonObject call = Write(service, method, []);
        call["handler"] = handlerId++;
        nativeCaller?.callNative(call);
    }

    static Listener? Take(JsonObject answer)
    {
        if (standing.TryGetValue(((string?)answer["class"], (string?)answer["method"]), out Listener? always)) return always;
        int id = (int?)answer["handler"] ?? -1;
        if (!callbackHandler.TryGetValue(id, out Listener? listener)) return null;
        if (listener.Events is { } events && !events.Remove($"{answer["promotionEventType"]}".ToUpperInvariant())) return null;
        if (listener.Events is not { Count: > 0 }) callbackHandler.Remove(id);
        return listener;
    }
}
