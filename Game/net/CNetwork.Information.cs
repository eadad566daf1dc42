using System.Collections.Frozen;
using static NetMessage.eSERVER_GAME_REQ;

namespace Plumefrolic;

/// <content>Information that the server sends once per login. Requests for information that is already there end at once.</content>
public sealed partial class CNetwork
{
    static readonly eSERVER_GAME_REQ[] InformationRequests =
    [
        GAME_REQ_CHARLIST_INFO, GAME_REQ_GEARS_INFO, GAME_REQ_GEAR_SCROLL_INFO, GAME_REQ_GEAR_PIECE_INFO, GAME_REQ_COSTUME_INFO,
        GAME_REQ_COSTUME_BOOK_INFO, GAME_REQ_COSTUME_PIECE_INFO, GAME_REQ_SINGLE_GAME_INFO, GAME_REQ_EVENT_MODE_INFO,
        GAME_REQ_TRI_MODE_INFO, GAME_REQ_LEARNING_MODE_INFO, GAME_REQ_CADDIE_INFO, GAME_REQ_MATCH_INFO, GAME_REQ_SHOP_INFO,
        GAME_REQ_TOUR_INFO, GAME_REQ_COMMUNITY_INFO, GAME_REQ_SPEND_INFO, GAME_REQ_MISSION_INFO, GAME_REQ_DAILY_LOGIN_INFO,
        GAME_REQ_CONTINUE_LOGIN_INFO, GAME_REQ_STUDY_MODE_INFO, GAME_REQ_TRAINING_COURSE_INFO, GAME_REQ_MINIGAME_INFO,
        GAME_REQ_COUPON_INFO, GAME_REQ_BUFF_INFO, GAME_REQ_PERIOD_PACKAGE_INFO, GAME_REQ_GRADEUP_PACKAGE_INFO, GAME_REQ_TICKET_INFO,
        GAME_REQ_REWARD_TIME_EVENT_INFO, GAME_REQ_OPENINVITATIONAL_INFO, GAME_REQ_EMOTICON_INFO, GAME_REQ_DICE_MISSION_INFO,
        GAME_REQ_EVENT_DAILY_MISSION_INFO, GAME_REQ_EVENT_MISSION_INFO, GAME_REQ_SKILL_CARD_INFO, GAME_REQ_BOOSTER_INFO,
        GAME_REQ_MISSION_DAILY_INFO, GAME_REQ_MISSION_WEEKLY_INFO, GAME_REQ_SINGLE_LEAGUE_INFO, GAME_REQ_CAMPUS_INFO,
        GAME_REQ_COSTUME_SLOT_MACHINE_INFO, GAME_REQ_CONDITION_PACKAGE_INFO, GAME_REQ_BINGO_MISSION_INFO, GAME_REQ_USER_CRITERION_INFO,
        GAME_REQ_SINGLE_LEAGUE_PLAY_INFO, GAME_REQ_WORKSHOP_INFO, GAME_REQ_CLUB_WAR_REGISTERED_INFO, GAME_REQ_SEASON_MISSION_INFO,
        GAME_REQ_STAGE_MODE_INFO,
    ];

    /// <summary>Contains each entry under the request's id and the answer's id.</summary>
    readonly FrozenDictionary<MessageId, SendOncePacketInfo> m_dicPacketSendOnce = InformationRequests
        .Select(request => (Request: (MessageId)request, Answer: MessageCatalog.AnswerTo(request)!.Value, Info: new SendOncePacketInfo()))
        .SelectMany(entry => new[] { (entry.Request, entry.Info), (entry.Answer, entry.Info) })
        .ToFrozenDictionary(entry => entry.Item1, entry => entry.Info);

    /// <summary>Marks the information as outdated, so that it is requested again.</summary>
    public void ForgetInformation(eSERVER_GAME_REQ request) => m_dicPacketSendOnce.GetValueOrDefault(request)?.Reset();

    /// <summary>Requests outdated information again at once.</summary>
    public void RequestAgain(eSERVER_GAME_REQ request)
    {
        ForgetInformation(request);
        Send(MessageCatalog.Create(request)!);
    }

    /// <summary>Called at a new login, when everything must be requested again.</summary>
    public void ForgetInformation()
    {
        foreach (SendOncePacketInfo info in m_dicPacketSendOnce.Values) info.Reset();
    }
}
