using System.Text.Json.Nodes;

namespace vexa;

/// <content>Who waits for which answer. Most wait for one; pages and things that happen by themselves tell more.</content>
public sealed partial class VEXABridgePlugin
{
    /// <summary>Those who hear of something each time that it happens, by service and method.</summary>
    static readonly Dictionary<(string? Service, string? Method), Listener> standing = [];

    /// <param name="Events">What is still to come from a page, each once; null where there is one answer.</param>
    sealed record Listener(string Service, Action<ResultAPI, JsonObject> Answer, HashSet<string>? Events = null);

    /// <summary>A call whose answer says only how it went.</summary>
    public static void Request(string service, string method, Action<ResultAPI>? answered = null,
        params ReadOnlySpan<(string Key, JsonNode? Value)> parameters) =>
        Call(service, method, answered is null ? null : (result, _) => answered(result), parameters);

    /// <summary>Opens a page of the platform's.</summary>
    /// <param name="events">Of which the listener hears, of each once.</param>
    public static void OpenPage(string service, string method, IEnumerable<string> events, Action<ResultAPI, JsonObject>? happened,
        params ReadOnlySpan<(string Key, JsonNode? Value)> parameters) =>
        Send(Write(service, method, parameters), happened is null ? null : new Listener(service, happened, [.. events]));

    /// <param name="happened">Called each time, in place of the one that was given before.</param>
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
