using System.Text.Json.Nodes;
using static Plumefrolic.WebPacketProtocolClient;

namespace Plumefrolic;

/// <content>Conflicts between two accounts of one player: what the other account has, and which one stays.</content>
public sealed partial class WebManager
{
    public void GAME_REQ_USER_INFO(long vexaKey) => SendRequest(Path("getGuestInfo", vexaKey), static answer =>
    {
        if (answer is JsonObject && FindErrorCode(answer) is null) Vexa.Instance?.ShowConflictSelection(answer);
        else UIWindowManager.Instance?.ShowInstancePopup("NERR_NOTHING_ID");
    });

    /// <summary>The account in use takes over the links of the other.</summary>
    public void GAME_REQ_BIND_ACCOUNT_INFO(long vexaKey, long keptVexaKey) =>
        SendRequest(Path("guestVexaChange", 1, vexaKey, keptVexaKey), static answer =>
        {
            bool isDone = answer is JsonObject && answer["ret"] is JsonValue result && result.TryGetValue(out int code) && code == 0;
            if (isDone) Vexa.Instance?.BindSuccess();
            else UIWindowManager.Instance?.ShowMessagePopup(CTextData.GetText("VEXA_ERROR_BIND_ACCOUNT"), onConfirmCallback: CEngine.Quit);
        });
}
