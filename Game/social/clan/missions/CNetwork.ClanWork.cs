using static NetMessage.eNETWORK_ERROR_MSG;

namespace Plumefrolic;

/// <content>The clan's missions as a whole: their start, their reward, and the news about them.</content>
public sealed partial class CNetwork
{
    public SentRequest GAME_REQ_CLUB_PURPOSE_START() => Send(new sGAME_REQ_CLUB_PURPOSE_START());

    public SentRequest GAME_REQ_CLUB_PURPOSE_REWARD() => Send(new sGAME_REQ_CLUB_PURPOSE_REWARD());

    void OnGameAnsClubPurposeStart(sGAME_ANS_CLUB_PURPOSE_START msg) => ShowErrorHint(msg, (NERR_NOT_ENOUGH_NEED_TIME, "CLAN_MESSAGE_33"));

    void OnGameAnsClubPurposeReward(sGAME_ANS_CLUB_PURPOSE_REWARD msg) => ShowErrorHint(msg, (NERR_RE_TRY, "CLAN_MESSAGE_34"),
        (NERR_ALREADY_RECEIVE_ITEM, "CLAN_MESSAGE_32"), (NERR_NOT_EXIST_CLUB_MISSION_REWARD, "CLAN_MESSAGE_32"),
        (NERR_CLUB_MISSION_NOT_JOIN, "CLAN_MESSAGE_35"));

    /// <summary>Briefly shows why a request has failed.</summary>
    static void ShowErrorHint(Answer answer, params ReadOnlySpan<(eNETWORK_ERROR_MSG Reason, string Text)> reasons)
    {
        if (FindErrorText(answer, reasons) is { } text) UIWindowManager.Instance?.ShowInstancePopup(text);
        else Accept(answer);
    }

    void OnGameNotClubPurposeStart(sGAME_NOT_CLUB_PURPOSE_START _) => Clans.OnNotClanQuest();

    void OnGameNotClubPurposeRest(sGAME_NOT_CLUB_PURPOSE_REST _) => Clans.OnNotClanQuest();

    void OnGameNotClubPurposePerform(sGAME_NOT_CLUB_PURPOSE_PERFORM _) => Clans.OnNotClanQuest();
}
