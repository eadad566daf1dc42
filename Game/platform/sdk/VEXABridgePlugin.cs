using System.Text.Json.Nodes;

namespace vexa;

/// <summary>
/// The bridge between the game and the platform that it runs on. Each call is a JSON object with a number, by which the answer finds its
/// listener. Everything happens on the main thread.
/// </summary>
public sealed partial class VEXABridgePlugin : Component
{
    const string Platform = "ostrel";

    static readonly Dictionary<int, Listener> callbackHandler = [];
    static int handlerId;

    /// <summary>The platform's side of the bridge. If it is set before the bridge is created, it replaces the device's own.</summary>
    public static IVEXABridgeNativeCaller? nativeCaller { get; set; }

    public static void InitPlugin()
    {
        SceneObject bridgeObject = new(nameof(VEXABridgePlugin) + "Object");
        bridgeObject.KeepAcrossScenes();
        bridgeObject.Add<VEXABridgePlugin>();
        bridgeObject.Add<MainThreadDispatcher>();
    }

    protected override void OnCreated() => nativeCaller ??= new VEXABridgeDeviceCaller();

    protected override void OnDestroyed()
    {
        nativeCaller = null;
        callbackHandler.Clear();
        permanentListeners.Clear();
    }

    /// <param name="onAnswer">Called once, if an answer comes.</param>
    /// <returns>What the platform returns at once.</returns>
    public static JsonObject Call(string service, string method, Action<ResultAPI, JsonObject>? onAnswer = null,
        params ReadOnlySpan<(string Key, JsonNode? Value)> parameters)
    {
        JsonObject call = CreateCall(service, method, parameters);
        return Send(call, onAnswer is null ? null : new Listener(service, onAnswer));
    }

    static JsonObject CreateCall(string service, string method, ReadOnlySpan<(string Key, JsonNode? Value)> parameters)
    {
        var call = new JsonObject
        {
            ["targetObject"] = nameof(VEXABridgePlugin) + "Object",
            ["class"] = service,
            ["method"] = method,
            ["platform"] = Platform,
        };
        foreach ((string key, JsonNode? value) in parameters)
            if (value is not null) call[key] = value;
        return call;
    }

    static JsonObject Send(JsonObject call, Listener? listener)
    {
        if (listener is not null)
        {
            callbackHandler[handlerId] = listener;
            call["handler"] = handlerId++;
        }
        return nativeCaller?.callNative(call) ?? [];
    }

    /// <summary>Receives the answers. Answers without a listener are dropped.</summary>
    public static void callEngine(string text)
    {
        if (JsonNode.Parse(text) is not JsonObject answer || FindListener(answer) is not { } listener) return;
        if (listener.Service != (string?)answer["class"] || answer["resultAPI"] is not { } result) return;
        listener.OnAnswer(ResultAPI.Read(result), answer);
    }
}
