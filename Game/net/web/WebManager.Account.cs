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

    /// <summary>Seconds between two questions for a channel that isn't there yet.</summary>
    const float ChannelPause = 1f;

    const int MostChannelTries = 10;

    int channelTries;

    /// <summary>Proves to the game's server who the platform says the player is.</summary>
    public void GAME_REQ_VEXA_AUTH(long playerId, long did, string token) =>
        ADDPackectProcess(new WebPacketProtocolClient(Path("vexaAuth"))
        {
            postJsonData = new JsonObject
            {
                ["player_id"] = playerId,
                ["appid"] = BuildInfo.GetPackageName(),
                ["did"] = did,
                ["Authorization"] = token,
                ["version"] = LoginData.GetVersion(),
            },
            Answered = OnGameAnsVexaAuth,
            Failed = OnErrorVexaAuth,
        });

    void OnGameAnsVexaAuth(string text)
    {
        if (text == "OK")
        {
            Login.isVexaAuth = true;
            UI_Login.Instance?.LoginToVexaAccount();
            return;
        }
        JsonNode? answer = Parse(text);
        if (ErrorOf(answer) == UpdateApp) UIWindowManager.Instance?.ShowMessagePopup(CTextData.GetText("UPDATE_APP"));
        else ShowRefusal(answer);
    }

    /// <summary>Tells why the server refused, and leaves the game. What isn't even a refusal comes from somebody else.</summary>
    static void ShowRefusal(JsonNode? answer)
    {
        if (answer is JsonObject && answer["errString"] is JsonValue reason && reason.TryGetValue(out string? key))
            UIWindowManager.Instance?.ShowMessagePopup(CTextData.GetText(key), onConfirmCallback: CEngine.Quit);
        else UI_Login.Instance?.LoginFail();
    }

    /// <summary>Without the server there is no login, but the game goes on.</summary>
    static void OnErrorVexaAuth(string text) => UI_Login.Instance?.LoginFail();

    /// <summary>Asks where the game server listens, and connects.</summary>
    public void GAME_REQ_GET_CHANNEL()
    {
        channelTries = 0;
        AskChannel();
    }

    void AskChannel() =>
        ADDPackectProcess(new WebPacketProtocolClient(Path("getCh")) { Answered = OnGameAnsGetChannel, Failed = OnErrorGetChannel });

    void OnGameAnsGetChannel(string text)
    {
        JsonNode? answer = Parse(text);
        if (answer is JsonObject && answer["chId"] is { } channel && answer["domainName"] is { } host && answer["port"] is { } port)
        {
            (Login.loginChannel, Login.loginDNS, Login.loginPort) = ($"{channel}", $"{host}", $"{port}");
            UI_Login.Instance?.LoginToVexaAccountWithChannel();
        }
        else if (ErrorOf(answer) == AuthenticateFirst)
        {
            GAME_REQ_VEXA_AUTH(Login.playerID, Login.did, Login.m_strSessionKey);
        }
        else if (ErrorOf(answer) != TryAgain || !AskChannelAgain())
        {
            ShowRefusal(answer);
        }
    }

    /// <returns>False if it has been asked often enough.</returns>
    bool AskChannelAgain()
    {
        if (++channelTries >= MostChannelTries) return false;
        StartRoutine(AskChannelLater());
        return true;
    }

    IEnumerator AskChannelLater()
    {
        yield return Wait.Seconds(ChannelPause);
        AskChannel();
    }

    /// <summary>The player has been let in, so the server was there a moment ago: it may be about to come back.</summary>
    void OnErrorGetChannel(string text)
    {
        if (!AskChannelAgain()) UI_Login.Instance?.LoginFail();
    }

    /// <summary>Asks for the banners that are meant for this player alone.</summary>
    public void GAME_REQ_GET_TARGET_EVENT() => ADDPackectProcess(new WebPacketProtocolClient(Path("getTargetEvent", Login.playerID))
    {
        bShowErrWnd = false,
        onAnsCallback = static answer => BannerManager.Instance.SetPersonalBanners(answer as JsonArray),
    });

    /// <summary>Asks what the player gets for the friends who came by an invitation.</summary>
    public void GAME_REQ_GET_FRIEND_INVITE_REWARD(DelegateAnsPacket callback) => Ask("getFriendInviteReward", callback, body: new JsonObject
    {
        ["appid"] = BuildInfo.GetPackageName(), ["vexaKey"] = Login.playerID, ["languageCode"] = "EN",
    });

    public void GAME_REQ_CHECK_NEW_MAIL() => ADDPackectProcess(new WebPacketProtocolClient(Path("CheckNewMail", Login.playerID))
    {
        Answered = static text => Mails.IsReceiveNewMail |= int.TryParse(text.Trim('"'), out int count) && count > 0,
    });
}
