using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <content>Trophies, and what players keep for others to see. Nobody waits for either.</content>
public sealed partial class WebManager
{
    public void GAME_REQ_PRIDES(Action<JsonNode?> answered) => AskQuietly($"prides/{Login.playerID}", null, answered);

    /// <param name="asked">What is to be kept, or by which name it is known.</param>
    /// <param name="answered">Gets null if it was refused.</param>
    public void AskDataStore(string method, JsonObject asked, Action<JsonObject?> answered)
    {
        (asked["userId"], asked["securityKey"]) = (Login.playerID, Login.securityKey);
        AskQuietly($"dataStore/{method}", asked, answer => answered(ErrorOf(answer) is null ? answer as JsonObject : null));
    }

    void AskQuietly(string path, JsonObject? body, Action<JsonNode?> answered) => ADDPackectProcess(new WebPacketProtocolClient(path)
    {
        postJsonData = body, onAnsCallback = answer =>
            answered(answer), onErrCallback = _ => answered(null), bShowErrWnd = false, bErrSkip = true, bUIloadingHide = true,
    });
}
