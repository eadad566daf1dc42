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

    /// <summary>Proves to the game's server who the platform says the player is.</summary>
    /// <param name="known">The server knows the player now.</param>
    /// <param name="failed">Without the server there is no login, but the game goes on.</param>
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

    /// <summary>Tells why the server refused, and leaves the game. What isn't even a refusal comes from somebody else.</summary>
    static void ShowRefusal(JsonNode? answer, Action failed)
    {
        if (answer is JsonObject && answer["errString"] is JsonValue reason && reason.TryGetValue(out string? key))
            UIWindowManager.Instance?.ShowMessagePopup(CTextData.GetText(key), onConfirmCallback: CEngine.Quit);
        else failed();
    }

    /// <summary>Asks where the game server listens. It may be about to come back.</summary>
    /// <param name="told">The login knows the address now.</param>
    public void GAME_REQ_GET_CHANNEL(Action told, Action failed) => AskChannel(new ChannelQuestion(told, failed, MostChannelTries));

    /// <param name="Tries">How often it may yet be asked, this time included.</param>
    sealed record ChannelQuestion(Action Told, Action Failed, int Tries);

    void AskChannel(ChannelQuestion question) => ADDPackectProcess(new WebPacketProtocolClient(Path("getCh"))
    {
        Answered = text => OnGameAnsGetChannel(text, question),
        Failed = _ =>
        {
            if (!Network.IsPossibleNetwork() || !AskChannelAgain(question)) question.Failed();
        },
    });

    void OnGameAnsGetChannel(string text, ChannelQuestion question)
    {
        JsonNode? answer = Parse(text);
        if (answer is JsonObject && answer["chId"] is { } channel && answer["domainName"] is { } host && answer["port"] is { } port)
        {
            (Login.loginChannel, Login.loginDNS, Login.loginPort) = ($"{channel}", $"{host}", $"{port}");
            question.Told();
        }
        else if (ErrorOf(answer) == AuthenticateFirst)
        {
            Vexa.ProvePlayer();
        }
        else if (ErrorOf(answer) != TryAgain || !AskChannelAgain(question))
        {
            ShowRefusal(answer, question.Failed);
        }
    }

    /// <returns>False if it has been asked often enough.</returns>
    bool AskChannelAgain(ChannelQuestion question)
    {
        if (question.Tries <= 1) return false;
        StartRoutine(AskChannelLater(question with { Tries = question.Tries - 1 }));
        return true;
    }

    IEnumerator AskChannelLater(ChannelQuestion question)
    {
        yield return Wait.Seconds(ChannelPause);
        AskChannel(question);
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

    /// <summary>Asks how many letters there are, for nobody may have told of the last ones.</summary>
    public void GAME_REQ_CHECK_NEW_MAIL() => AskQuietly(Path("CheckNewMail", Login.playerID), null, static answer =>
    {
        if (int.TryParse($"{answer}", out int letters)) Mails.HearOf(letters);
    });
}
