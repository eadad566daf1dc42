using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <content>Trophies, and data that players store for others. Requested in the background.</content>
public sealed partial class WebManager
{
    public void GAME_REQ_PRIDES(Action<JsonNode?> onAnswered) => RequestInBackground($"prides/{Login.playerID}", null, onAnswered);

    /// <param name="body">The data to store, or the name under which it is stored.</param>
    /// <param name="onAnswered">Gets null if it was refused.</param>
    public void RequestDataStore(string method, JsonObject body, Action<JsonObject?> onAnswered)
    {
        (body["userId"], body["securityKey"]) = (Login.playerID, Login.securityKey);
        RequestInBackground($"dataStore/{method}", body, answer => onAnswered(FindErrorCode(answer) is null ? answer as JsonObject : null));
    }

    void RequestInBackground(string path, JsonObject? body, Action<JsonNode?> onAnswered) =>
        ADDPackectProcess(new WebPacketProtocolClient(path)
        {
            postJsonData = body, onAnsCallback = answer => onAnswered(answer), onErrCallback = _ => onAnswered(null),
            bShowErrWnd = false, bErrSkip = true, bUIloadingHide = true,
        });
}
