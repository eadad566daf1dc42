/*
 * Sends the player's requests about clans to the game server and passes the answers and notices on
 * to Clans, which keeps the clan's data. Each request method only fills a message and returns the
 * SentRequest for it; nothing changes locally until the answer arrives. The handlers of answers
 * first filter errors, through Accept or a variant that leaves out errors the player needn't see,
 * and then call Clans. Notices come without a request and are passed on without such a check.
 */
using static NetMessage.eNETWORK_ERROR_MSG;

namespace Plumefrolic;

/// <content>Clans: founding and joining them, and the ranks of their members.</content>
public sealed partial class CNetwork
{
    /// <summary>
    /// The answer may still be ignored: Clans drops a list in which the player's post differs from
    /// the one it knows.
    /// </summary>
    public SentRequest GAME_REQ_CLUB_MEMBER_LOAD(long clan) => Send(new sGAME_REQ_CLUB_MEMBER_LOAD { clubUniqueId = clan });

    public SentRequest GAME_REQ_CLUB_CREATE(CLUB_MAIN_INFO info) => Send(new sGAME_REQ_CLUB_CREATE { clubMainInfo = info });

    /// <summary>
    /// The answer is the same for joining at once and for applying; Clans tells them apart by the
    /// data in it.
    /// </summary>
    public SentRequest GAME_REQ_CLUB_MEMBER_JOIN(long clan, JOIN_TYPE option) =>
        Send(new sGAME_REQ_CLUB_MEMBER_JOIN { clubUniqueID = clan, joinOption = (byte)option });

    public SentRequest GAME_REQ_CLUB_MEMBER_JOIN_CANCEL() => Send(new sGAME_REQ_CLUB_MEMBER_JOIN_CANCEL());

    public SentRequest GAME_REQ_CLUB_MEMBER_ACCEPT(long applicant) => Send(new sGAME_REQ_CLUB_MEMBER_ACCEPT { acceptVexaKey = applicant });

    public SentRequest GAME_REQ_CLUB_MEMBER_REFUSE(long applicant) => Send(new sGAME_REQ_CLUB_MEMBER_REFUSE { refuseVexaKey = applicant });

    public SentRequest GAME_REQ_CLUB_MEMBER_APPOINT(long member, eCLUB_POSITION position) =>
        Send(new sGAME_REQ_CLUB_MEMBER_APPOINT { appointVexaKey = member, position = (byte)position });

    public SentRequest GAME_REQ_CLUB_MEMBER_EXPULSION(long member) =>
        Send(new sGAME_REQ_CLUB_MEMBER_EXPULSION { expulsionVexaKey = member });

    public SentRequest GAME_REQ_CLUB_MEMBER_LEAVE(long clan) => Send(new sGAME_REQ_CLUB_MEMBER_LEAVE { clubUniqueId = clan });

    /// <summary>
    /// The option decides what the value means. When the answer arrives, Clans takes the value as
    /// the required score if the option is 0, and otherwise as a JOIN_TYPE.
    /// </summary>
    public SentRequest GAME_REQ_CLUB_JOIN_OPTION_CHANGE(long clan, eCLUB_JOIN_CHANGE option, int value) =>
        Send(new sGAME_REQ_CLUB_JOIN_OPTION_CHANGE { clubUniqueId = clan, changeOption = (byte)option, value = value });

    void OnGameAnsClubMemberLoad(sGAME_ANS_CLUB_MEMBER_LOAD msg)
    {
        if (Accept(msg)) Clans.OnAnsClanMemberLoad(msg);
    }

    void OnGameAnsClubCreate(sGAME_ANS_CLUB_CREATE msg)
    {
        if (Accept(msg)) Clans.OnAnsClanCreate(msg);
    }

    void OnGameAnsClubMemberJoin(sGAME_ANS_CLUB_MEMBER_JOIN msg)
    {
        // The known errors must be checked first. If the clan is full, the box with
        // CLAN_MESSAGE_39 appears, ShowKnownError returns true, and neither Accept nor Clans sees
        // the answer, so the failure isn't handled twice.
        if (!ShowKnownError(msg, (NERR_CLUB_MEMBER_FULL, "CLAN_MESSAGE_39"), (NERR_CLUB_WAIT_MEMBER_FULL, "CLAN_MESSAGE_05"))
            && Accept(msg))
            Clans.OnAnsClanMemberJoin(msg);
    }

    /// <summary>Whether the request has failed for one of the reasons. If so, a message box tells the player.</summary>
    static bool ShowKnownError(Answer answer, params ReadOnlySpan<(eNETWORK_ERROR_MSG Reason, string Text)> reasons)
    {
        // Null means that none of the listed reasons applies, which leaves the answer to the
        // caller's next check.
        if (FindErrorText(answer, reasons) is not { } text) return false;
        // Without a window manager no box appears, but the result is still true, so that the
        // caller stops either way.
        UIWindowManager.Instance?.ShowMessagePopup(CTextData.GetText(text));
        return true;
    }

    void OnGameAnsClubMemberJoinCancel(sGAME_ANS_CLUB_MEMBER_JOIN_CANCEL msg)
    {
        // Must come before Accept, which would treat this as an ordinary failure. The membership
        // stays as OnGameNotClubJoin sets it.
        if (msg.err == (ushort)NERR_NOT_EXIST_CLUB_WAIT_MEMBER) return; // the player was just accepted, and is told so
        if (Accept(msg)) Clans.OnAnsClanMemberJoinCancel(msg);
    }

    void OnGameAnsClubMemberAccept(sGAME_ANS_CLUB_MEMBER_ACCEPT msg)
    {
        // The same error as in OnGameAnsClubMemberJoin, but with a different text, since here an
        // officer reads it and not the applicant.
        if (!ShowKnownError(msg, (NERR_CLUB_MEMBER_FULL, "NERR_FULL_CLUBINFO")) && AcceptAsOfficer(msg)) Clans.OnAnsClanMemberAccept(msg);
    }

    void OnGameAnsClubMemberRefuse(sGAME_ANS_CLUB_MEMBER_REFUSE msg)
    {
        if (AcceptAsOfficer(msg)) Clans.OnAnsClanMemberRefuse(msg);
    }

    void OnGameAnsClubMemberAppoint(sGAME_ANS_CLUB_MEMBER_APPOINT msg)
    {
        if (Accept(msg)) Clans.OnAnsClanMemberAppoint(msg);
    }

    void OnGameAnsClubMemberExpulsion(sGAME_ANS_CLUB_MEMBER_EXPULSION msg)
    {
        // Clans removes the member from the list and announces it in the clan's chat, so this must
        // only happen after a success.
        if (AcceptAsOfficer(msg)) Clans.OnAnsClanMemberExpulsion(msg);
    }

    void OnGameAnsClubMemberLeave(sGAME_ANS_CLUB_MEMBER_LEAVE msg)
    {
        // If the player was removed before the request arrived, the error is dropped here, and
        // OnGameNotClubMemberExpulsion clears the membership instead.
        if (AcceptAsMember(msg)) Clans.OnAnsClanMemberLeave(msg);
    }

    void OnGameAnsClubJoinOptionChange(sGAME_ANS_CLUB_JOIN_OPTION_CHANGE msg)
    {
        if (AcceptAsOfficer(msg)) Clans.OnAnsClanJoinOptionChange(msg);
    }

    public SentRequest GAME_REQ_CLUB_MISSION() => Send(new sGAME_REQ_CLUB_MISSION());

    public SentRequest GAME_REQ_CLUB_MISSION_LOG() => Send(new sGAME_REQ_CLUB_MISSION_LOG());

    public SentRequest GAME_REQ_CLUB_MISSION_MEMBER_LOG() => Send(new sGAME_REQ_CLUB_MISSION_MEMBER_LOG());

    public SentRequest GAME_REQ_CLUB_MISSION_REWARD() => Send(new sGAME_REQ_CLUB_MISSION_REWARD());

    /// <summary>Ignores errors that occur because the player was just removed from the clan, which has its own message.</summary>
    static bool AcceptAsMember(Answer answer) =>
        (eNETWORK_ERROR_MSG)answer.err is not (NERR_NOT_EXIST_CLUB_MEMBER or NERR_CLUB_MISSION_NOT_JOIN) && Accept(answer);

    /// <summary>The same for an officer's actions on other members. These may have left the clan, too, and that error is shown.</summary>
    static bool AcceptAsOfficer(Answer answer) => answer.err != (ushort)NERR_CLUB_MISSION_NOT_JOIN && Accept(answer);

    void OnGameAnsClubMission(sGAME_ANS_CLUB_MISSION msg)
    {
        if (AcceptAsMember(msg)) Clans.OnAnsClubMission(msg);
    }

    void OnGameAnsClubMissionLog(sGAME_ANS_CLUB_MISSION_LOG msg)
    {
        if (AcceptAsMember(msg)) Clans.OnAnsClubMissionLog(msg);
    }

    void OnGameAnsClubMissionMemberLog(sGAME_ANS_CLUB_MISSION_MEMBER_LOG msg)
    {
        if (AcceptAsMember(msg)) Clans.OnAnsClubMissionMemberLog(msg);
    }

    void OnGameAnsClubMissionReward(sGAME_ANS_CLUB_MISSION_REWARD msg)
    {
        // Returns early so that the message about the reward only appears after a success.
        if (!AcceptAsMember(msg)) return;
        Clans.OnAnsClubMissionReward();
        UIWindowManager.Instance?.ShowMessagePopup(CTextData.GetText("CLAN_MISSION_30"));
    }

    /// <summary>
    /// Clans ignores this until it has all data about the clan, as it does with appointments,
    /// expulsions and member updates.
    /// </summary>
    void OnGameNotClubJoin(sGAME_NOT_CLUB_JOIN msg) => Clans.OnNotClanJoin(msg);

    void OnGameNotClubMemberAppoint(sGAME_NOT_CLUB_MEMBER_APPOINT msg) => Clans.OnNotClanMemberAppoint(msg);

    void OnGameNotClubMemberExpulsion(sGAME_NOT_CLUB_MEMBER_EXPULSION msg) => Clans.OnNotClanMemberExpulsion(msg);

    void OnGameNotClubMemberUpdate(sGAME_NOT_CLUB_MEMBER_UPDATE msg) => Clans.OnNotClanMemberUpdate(msg);

    /// <summary>
    /// Unlike the notices above, this is applied even before the clan's data is complete, because
    /// the player's score is also kept without a clan.
    /// </summary>
    void OnGameNotClubMemberScoreUpdate(sGAME_NOT_CLUB_MEMBER_SCORE_UPDATE msg) => Clans.OnNotClanMemberScoreUpdate(msg);

    /// <summary>
    /// The message's content isn't needed, as Clans calculates the player's new score itself.
    /// </summary>
    void OnGameNotClubNewSeason(sGAME_NOT_CLUB_NEW_SEASON _) => Clans.OnNotClanNewSeason();

    void OnGameNotCommunityReward(sGAME_NOT_COMMUNITY_REWARD msg)
    {
        // Goes through all the prizes before the popups show the same lists one after another.
        // With no prizes the loop does nothing, and the player gets a plain message instead.
        foreach (List<ITEM_INFO> prizes in msg.rewardItemList) Items.setServerRewardInfo(prizes);
        Q4.ClanManager.OnNotCommunityReward(msg.rewardItemList);
    }

    /// <summary>
    /// The server sends what is left, not the price, so the amount replaces the old one. A negative
    /// amount becomes 0, because -5 as a uint would turn into 4294967291.
    /// </summary>
    void OnGameNotCreateClubRemainMoney(sGAME_NOT_CREATE_CLUB_REMAIN_MONEY msg) =>
        Account.SetMoney((eITEM_TYPE)msg.payMoneyType, (uint)Math.Max(msg.remainMoney, 0));
}
