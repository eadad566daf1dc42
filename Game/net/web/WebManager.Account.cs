using System.Collections;
using System.Text.Json.Nodes;
using static Plumefrolic.WebPacketProtocolClient;

namespace Plumefrolic;

/// <content>Who the player is, and where the game server listens.</content>
public sealed partial class WebManager
{
    const int TryAgain = 4;
    const int UpdateApp = 12;
    const int AuthenticateFirst = 109;

    /// <summary>Seconds between two requests for a channel that isn't available yet.</summary>
    const float ChannelRetryDelay = 1f;

    const int MaxChannelTries = 10;

    /// <summary>Proves the player's identity, as confirmed by the platform, to the game's server.</summary>
    /// <param name="known">Called when the server has accepted the player.</param>
    /// <param name="failed">Called if there is no server. The game continues without a login.</param>
    public void GAME_REQ_VEXA_AUTH(Action known, Action failed) =>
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
            Answered = text => OnGameAnsVexaAuth(text, known, failed),
            Failed = _ => failed(),
        });

    static void OnGameAnsVexaAuth(string text, Action known, Action failed)
    {
        if (text == "OK")
        {
            Login.isVexaAuth = true;
            known();
            return;
        }
        JsonNode? answer = Parse(text);
        if (ErrorOf(answer) == UpdateApp)
            UIWindowManager.Instance?.ShowMessagePopup(CTextData.GetText("UPDATE_APP"), onConfirmCallback: failed);
        else ShowRefusal(answer, failed);
    }

    /// <summary>
    /// Shows why the server refused, and closes the game. An answer in any other form isn't from the right server and counts as a failure.
    /// </summary>
    static void ShowRefusal(JsonNode? answer, Action failed)
    {
        if (answer is JsonObject && answer["errString"] is JsonValue reason && reason.TryGetValue(out string? key))
            UIWindowManager.Instance?.ShowMessagePopup(CTextData.GetText(key), onConfirmCallback: CEngine.Quit);
        else failed();
    }

    /// <summary>Requests the address of the game server, repeatedly if it is restarting.</summary>
    /// <param name="told">Called when the address is known.</param>
    public void GAME_REQ_GET_CHANNEL(Action told, Action failed) => RequestChannel(new ChannelRequest(told, failed, MaxChannelTries));

    /// <param name="Tries">The remaining number of tries, including this one.</param>
    sealed record ChannelRequest(Action Succeeded, Action Failed, int Tries);

    void RequestChannel(ChannelRequest request) => ADDPackectProcess(new WebPacketProtocolClient(Path("getCh"))
    {
        Answered = text => OnGameAnsGetChannel(text, request),
        Failed = _ =>
        {
            if (!Network.IsPossibleNetwork() || !RetryChannel(request)) request.Failed();
        },
    });

    void OnGameAnsGetChannel(string text, ChannelRequest request)
    {
        JsonNode? answer = Parse(text);
        if (answer is JsonObject && answer["chId"] is { } channel && answer["domainName"] is { } host && answer["port"] is { } port)
        {
            (Login.loginChannel, Login.loginDNS, Login.loginPort) = ($"{channel}", $"{host}", $"{port}");
            request.Succeeded();
        }
        else if (ErrorOf(answer) == AuthenticateFirst)
        {
            Vexa.AuthenticatePlayer();
        }
        else if (ErrorOf(answer) != TryAgain || !RetryChannel(request))
        {
            ShowRefusal(answer, request.Failed);
        }
    }

    /// <returns>False if there are no tries left.</returns>
    bool RetryChannel(ChannelRequest request)
    {
        if (request.Tries <= 1) return false;
        StartRoutine(RetryChannelLater(request with { Tries = request.Tries - 1 }));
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
    public void GAME_REQ_GET_FRIEND_INVITE_REWARD(DelegateAnsPacket callback) => Ask("getFriendInviteReward", callback, body: new JsonObject
    {
        ["appid"] = BuildInfo.GetPackageName(), ["vexaKey"] = Login.playerID, ["languageCode"] = "EN",
    });

    /// <summary>Requests the number of new mails, because notices about the latest ones may be missing.</summary>
    public void GAME_REQ_CHECK_NEW_MAIL() => RequestInBackground(Path("CheckNewMail", Login.playerID), null, static answer =>
    {
        if (int.TryParse($"{answer}", out int letters)) Mails.HandleMailCount(letters);
    });
}
