using System.Collections;
using System.Text.Json.Nodes;
using static Plumefrolic.WebPacketProtocolClient;

namespace Plumefrolic;

/// <content>Who the player is, and where the game server listens.</content>
public sealed partial class WebManager
{
    const int TryAgainError = 4;
    const int UpdateAppError = 12;
    const int NotAuthenticatedError = 109;

    /// <summary>Seconds between two requests for a channel that isn't available yet.</summary>
    const float ChannelRetryDelay = 1f;

    const int MaxChannelTries = 10;

    /// <summary>Proves the player's identity, as confirmed by the platform, to the game's server.</summary>
    /// <param name="onAccepted">Called when the server has accepted the player.</param>
    /// <param name="onFailed">Called if there is no server. The game continues without a login.</param>
    public void GAME_REQ_VEXA_AUTH(Action onAccepted, Action onFailed) =>
        ADDPackectProcess(new WebPacketProtocolClient(Path("vexaAuth"))
        {
            postJsonData = new JsonObject
            {
                ["player_id"] = Login.playerID,
                ["appid"] = BuildInfo.GetPackageName(),
                ["did"] = Login.did,
                ["Authorization"] = Login.m_strSessionKey,
                ["version"] = LoginData.GetVersion(),
            },
            OnAnswerText = text => OnGameAnsVexaAuth(text, onAccepted, onFailed),
            OnFailureText = _ => onFailed(),
        });

    static void OnGameAnsVexaAuth(string text, Action onAccepted, Action onFailed)
    {
        if (text == "OK")
        {
            Login.isVexaAuth = true;
            onAccepted();
            return;
        }
        JsonNode? answer = Parse(text);
        if (FindErrorCode(answer) == UpdateAppError)
            UIWindowManager.Instance?.ShowMessagePopup(CTextData.GetText("UPDATE_APP"), onConfirmCallback: onFailed);
        else ShowRefusal(answer, onFailed);
    }

    /// <summary>
    /// Shows why the server refused, and closes the game. An answer in any other form isn't from the right server and counts as a failure.
    /// </summary>
    static void ShowRefusal(JsonNode? answer, Action onFailed)
    {
        if (answer is JsonObject && answer["errString"] is JsonValue errorText && errorText.TryGetValue(out string? key))
            UIWindowManager.Instance?.ShowMessagePopup(CTextData.GetText(key), onConfirmCallback: CEngine.Quit);
        else onFailed();
    }

    /// <summary>Requests the address of the game server, repeatedly if it is restarting.</summary>
    /// <param name="onSuccess">Called when the address is known.</param>
    public void GAME_REQ_GET_CHANNEL(Action onSuccess, Action onFailed) =>
        RequestChannel(new ChannelRequest(onSuccess, onFailed, MaxChannelTries));

    /// <param name="RemainingTries">The remaining number of tries, including this one.</param>
    sealed record ChannelRequest(Action OnSuccess, Action OnFailed, int RemainingTries);

    void RequestChannel(ChannelRequest request) => ADDPackectProcess(new WebPacketProtocolClient(Path("getCh"))
    {
        OnAnswerText = text => OnGameAnsGetChannel(text, request),
        OnFailureText = _ =>
        {
            if (!Network.IsPossibleNetwork() || !RetryChannel(request)) request.OnFailed();
        },
    });

    void OnGameAnsGetChannel(string text, ChannelRequest request)
    {
        JsonNode? answer = Parse(text);
        if (answer is JsonObject && answer["chId"] is { } channel && answer["domainName"] is { } host && answer["port"] is { } port)
        {
            (Login.loginChannel, Login.loginDNS, Login.loginPort) = ($"{channel}", $"{host}", $"{port}");
            request.OnSuccess();
        }
        else if (FindErrorCode(answer) == NotAuthenticatedError)
        {
            Vexa.AuthenticatePlayer();
        }
        else if (FindErrorCode(answer) != TryAgainError || !RetryChannel(request))
        {
            ShowRefusal(answer, request.OnFailed);
        }
    }

    /// <returns>False if there are no tries left.</returns>
    bool RetryChannel(ChannelRequest request)
    {
        if (request.RemainingTries <= 1) return false;
        StartRoutine(RetryChannelLater(request with { RemainingTries = request.RemainingTries - 1 }));
        return true;
    }

    IEnumerator RetryChannelLater(ChannelRequest request)
    {
        yield return Wait.Seconds(ChannelRetryDelay);
        RequestChannel(request);
    }

    /// <summary>Requests the banners that are meant for this player alone.</summary>
    public void GAME_REQ_GET_TARGET_EVENT() => ADDPackectProcess(new WebPacketProtocolClient(Path("getTargetEvent", Login.playerID))
    {
        bShowErrWnd = false,
        onAnsCallback = static answer => BannerManager.Instance.SetPersonalBanners(answer as JsonArray),
    });

    /// <summary>Requests the player's rewards for friends who accepted an invitation.</summary>
    public void GAME_REQ_GET_FRIEND_INVITE_REWARD(DelegateAnsPacket callback) =>
        SendRequest("getFriendInviteReward", callback, body: new JsonObject
        {
            ["appid"] = BuildInfo.GetPackageName(), ["vexaKey"] = Login.playerID, ["languageCode"] = "EN",
        });

    /// <summary>Requests the number of new mails, because notices about the latest ones may be missing.</summary>
    public void GAME_REQ_CHECK_NEW_MAIL() => RequestInBackground(Path("CheckNewMail", Login.playerID), null, static answer =>
    {
        if (int.TryParse($"{answer}", out int mailCount)) Mails.HandleMailCount(mailCount);
    });
}
