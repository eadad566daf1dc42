using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <content>Trophies, and data that players store for others. Requested in the background.</content>
public sealed partial class WebManager
{
    public void GAME_REQ_PRIDES(Action<JsonNode?> answered) => RequestInBackground($"prides/{Login.playerID}", null, answered);

    /// <param name="asked">The data to store, or the name under which it is stored.</param>
    /// <param name="answered">Gets null if it was refused.</param>
    public void RequestDataStore(string method, JsonObject asked, Action<JsonObject?> answered)
    {
        (asked["userId"], asked["securityKey"]) = (Login.playerID, Login.securityKey);
        RequestInBackground($"dataStore/{method}", asked, answer => answered(ErrorOf(answer) is null ? answer as JsonObject : null));
    }

    void RequestInBackground(string path, JsonObject? body, Action<JsonNode?> answered) =>
        ADDPackectProcess(new WebPacketProtocolClient(path)
        {
            postJsonData = body, onAnsCallback = answer => answered(answer), onErrCallback = _ => answered(null),
            bShowErrWnd = false, bErrSkip = true, bUIloadingHide = true,
        });
}
