/*
 * Defines the payloads of the cheat commands, which set or skip game state such as items, levels,
 * seasons, missions and the clock. A REQ type derives from AsyncSocketClass and carries the wanted
 * values; an ANS type derives from Answer and carries the resulting state, or nothing beyond its
 * base when the outcome is enough. Pairing is not strict: mail sending and character creation have
 * a request alone, and the two CUPIN types are answers alone. Types without a body are complete
 * messages whose type is the whole command. No values are checked here, so ranges beyond those of
 * the field types are up to the code that handles the messages.
 */
namespace NetMessage;

public sealed class sGAME_REQ_CHEAT_GETITEM : AsyncSocketClass
{
    public byte itemType;
    public byte subType;
    public int itemId;
    public int cnt;
    public int enchantCount;
}

public sealed class sGAME_ANS_CHEAT_GETITEM : Answer
{
    public ITEM_INFO itemInfo = new();
}

public sealed class sGAME_REQ_CHEAT_GET_MATCH_BOX_KEY : AsyncSocketClass;

public sealed class sGAME_ANS_CHEAT_GET_MATCH_BOX_KEY : Answer
{
    /// <summary>
    /// The request has no fields, so the number of keys is not chosen by the sender. As a byte it
    /// can report 255 at most.
    /// </summary>
    public byte cnt;
}

public sealed class sGAME_REQ_CHEAT_SET_MATCH_GRADE : AsyncSocketClass
{
    public eMATCH_GRADE matchGrade;
    public byte matchGradeLevel;
    public byte scalp;
}

public sealed class sGAME_ANS_CHEAT_SET_MATCH_GRADE : Answer
{
    /// <summary>
    /// Returns the match record as a whole instead of echoing the three requested values, so a
    /// receiver can replace its cached copy.
    /// </summary>
    public sCACHE_MATCH_INFO matchInfo = new();
}

public sealed class sGAME_REQ_CHEAT_MATCH_NEW_SEASON : AsyncSocketClass
{
    public bool IsLastSeasonPlayer;
}

public sealed class sGAME_REQ_CHEAT_SET_SHOTLIMITTIME : AsyncSocketClass
{
    public int shotLimitTime;
}

public sealed class sGAME_ANS_CHEAT_SET_SHOTLIMITTIME : Answer;

public sealed class sGAME_REQ_CHEAT_MAIL_SEND : AsyncSocketClass
{
    public byte itemType;
    public byte subType;
    public int itemId;
    /// <summary>
    /// Two separate counts: itemCount goes with the item described above, mailCount with the mails.
    /// With itemCount 10 and mailCount 3, the message asks for 3 mails and not for 30 items in one.
    /// </summary>
    public int itemCount;
    public int mailCount;
}

public sealed class sGAME_REQ_CHEAT_CREATE_CHAR : AsyncSocketClass
{
    public byte slotIndex;
}

public sealed class sGAME_REQ_CHEAT_DAILY_LOGIN : AsyncSocketClass
{
    public byte dailyLoginType;
    /// <summary>
    /// Kept apart from the event counter below, so a sender that means to change one must also fill
    /// the other; an unset int goes out as 0.
    /// </summary>
    public int dailyLoginCount;
    public int dailyLoginEventCount;
}

public sealed class sGAME_REQ_CHEAT_TEAMNAME_CHECK : AsyncSocketClass
{
    /// <summary>
    /// Fixed buffer of 30 characters that starts filled with '\0'. A name of 5 characters leaves 25
    /// zero characters behind it, so a reader must cut at the first '\0' rather than turn the whole
    /// array into a string.
    /// </summary>
    public char[] teamName = new char[30];
}

public sealed class sGAME_ANS_CHEAT_TEAMNAME_CHECK : Answer
{
    public bool isTeamName;
}

public sealed class sGAME_REQ_CHEAT_SET_ALL_CADDIE_COSTUME : AsyncSocketClass
{
    public bool isActive;
}

public sealed class sGAME_ANS_CHEAT_SET_ALL_CADDIE_COSTUME : Answer
{
    public bool isActive;
    /// <summary>
    /// Lists the costumes touched by the switch, so the receiver can update those entries alone. It
    /// stays empty, not null, when nothing changed.
    /// </summary>
    public List<CADDIE_COSTUME> changedCostumes = [];
}

public sealed class sGAME_REQ_CHEAT_SET_ALL_COSTUME : AsyncSocketClass
{
    public bool isActive;
}

public sealed class sGAME_ANS_CHEAT_SET_ALL_COSTUME : Answer
{
    public bool isActive;
    public List<COSTUME> changedCostumes = [];
    /// <summary>
    /// Kept apart from changedCostumes so that the receiver can tell default costumes now being
    /// worn from costumes whose state was switched.
    /// </summary>
    public List<COSTUME> equippedDefaultCostumes = [];
}

public sealed class sGAME_REQ_CHEAT_SHOP_STORE_RENEWAL : AsyncSocketClass;

public sealed class sGAME_ANS_CHEAT_SHOP_STORE_RENEWAL : Answer
{
    /// <summary>
    /// The renewal answer brings purchase limits, store contents and birdie stamps together, so a
    /// client can refresh these parts of the shop from one message.
    /// </summary>
    public List<SHOP_BUY_LIMIT_INFO> shopBuyLimitInfo = [];
    public SHOP_STORE_INFO shopStoreInfo = new();
    public List<BIRDIE_STAMP_INFO> vBirdieStampInfo = [];
}

public sealed class sGAME_REQ_CHEAT_CHAR_LEVEL_UP : AsyncSocketClass
{
    public byte charIndex;
    public int changeLevel;
    public int changeExp;
}

public sealed class sGAME_ANS_CHEAT_CHAR_LEVEL_UP : Answer;

public sealed class sGAME_REQ_CHEAT_TOUR_FINISH : AsyncSocketClass;

public sealed class sGAME_ANS_CHEAT_TOUR_FINISH : Answer
{
    /// <summary>
    /// The request names no time, so the receiver learns the new end of the tour from this value.
    /// </summary>
    public DBTIMESTAMP changedEndTime = new();
}

public sealed class sGAME_REQ_CHEAT_SET_TOUR_SCORE : AsyncSocketClass
{
    public int score;
    public int birdPoint;
}

public sealed class sGAME_ANS_CHEAT_SET_TOUR_SCORE : Answer
{
    /// <summary>
    /// Carries the tour record rather than the two requested numbers, so anything derived from
    /// score and birdPoint arrives with them.
    /// </summary>
    public TOUR_INFO changedTourInfo = new();
}

public sealed class sGAME_REQ_CHEAT_CLUB_PURPOSE_END : AsyncSocketClass;

public sealed class sGAME_ANS_CHEAT_CLUB_PURPOSE_END : Answer;

public sealed class sGAME_REQ_CHEAT_CLUB_PURPOSE_REST_END : AsyncSocketClass;

public sealed class sGAME_ANS_CHEAT_CLUB_PURPOSE_REST_END : Answer;

public sealed class sGAME_ANS_CHEAT_CUPIN_COUNT : Answer
{
    public byte count;
}

public sealed class sGAME_ANS_CHEAT_CUPIN_TIME_RESET : Answer
{
    public DBTIMESTAMP cupInBoxTimerStartTime = new();
}

public sealed class sGAME_REQ_CHEAT_ENCHANT_SUCCESS : AsyncSocketClass
{
    public eGEAR_TYPE enchantGearType;
    /// <summary>
    /// Gear and scroll are both given as 64-bit unique ids, that is, as particular owned items and
    /// not as item kinds. Swapping the two longs would compile without a warning.
    /// </summary>
    public long enchantGear;
    public long gearScrollUniqueID;
}

public sealed class sGAME_REQ_CHEAT_MATCH_PROGRESS_INDEX : AsyncSocketClass
{
    public ushort progressIndex;
}

public sealed class sGAME_ANS_CHEAT_MATCH_PROGRESS_INDEX : Answer
{
    public ushort progressIndex;
}

public sealed class sGAME_REQ_CHEAT_CLUB_PURPOSE_COUNT : AsyncSocketClass
{
    public ushort purposeCount;
}

public sealed class sGAME_ANS_CHEAT_CLUB_PURPOSE_COUNT : Answer;

public sealed class sGAME_REQ_CHEAT_CLUB_RANK : AsyncSocketClass
{
    public int clubScore;
}

public sealed class sGAME_ANS_CHEAT_CLUB_RANK : Answer;

public sealed class sGAME_REQ_CHEAT_MISSION_COUNT : AsyncSocketClass
{
    public int missionID;
    public int count;
}

public sealed class sGAME_ANS_CHEAT_MISSION_COUNT : Answer;

public sealed class sGAME_REQ_CHEAT_LADDER_POINT : AsyncSocketClass
{
    public eCHANNEL_TYPE channelType;
    /// <summary>
    /// Holds 0 to 65535. A larger int must be limited before the cast, because an unchecked cast
    /// wraps: 65536 becomes 0 and 65537 becomes 1.
    /// </summary>
    public ushort ladderPoint;
}

public sealed class sGAME_ANS_CHEAT_LADDER_POINT : Answer
{
    public eCHANNEL_TYPE channelType;
    public ushort ladderPoint;
}

public sealed class sGAME_REQ_CHEAT_BIRDIE_PASS_LEVEL : AsyncSocketClass
{
    public int level;
}

public sealed class sGAME_ANS_CHEAT_BIRDIE_PASS_LEVEL : Answer
{
    /// <summary>
    /// The request asks for a level, but the answer sends the pass record, so other pass values are
    /// refreshed along with the level.
    /// </summary>
    public BIRDIE_PASS_INFO birdiePassInfo = new();
}

public sealed class sGAME_REQ_CHEAT_DICE_MISSION_CLEAR : AsyncSocketClass;

public sealed class sGAME_ANS_CHEAT_DICE_MISSION_CLEAR : Answer;

public sealed class sGAME_REQ_CHEAT_DICE_MISSION_BOARD : AsyncSocketClass
{
    public byte round;
    public byte board;
    /// <summary>
    /// Set per round and board, so one message changes a single board. The default is false, so a
    /// sender that wants the mission active must set it.
    /// </summary>
    public bool missionActive;
}

public sealed class sGAME_ANS_CHEAT_DICE_MISSION_BOARD : Answer
{
    public DICE_MISSION_CLIENT_INFO diceMissionInfo = new();
}

public sealed class sGAME_REQ_CHEAT_SET_COINGAUGE : AsyncSocketClass
{
    public ushort coinGauge;
}

public sealed class sGAME_ANS_CHEAT_SET_COINGAUGE : Answer
{
    public ushort coinGauge;
    /// <summary>
    /// Sent along with the gauge because a gauge that refills over time can be extrapolated only
    /// from a value and the moment it was valid.
    /// </summary>
    public DBTIMESTAMP lastChargedTime = new();
}

public sealed class sGAME_REQ_CHEAT_SET_COIN : AsyncSocketClass
{
    public ushort coin;
}

public sealed class sGAME_ANS_CHEAT_SET_COIN : Answer
{
    public ushort coin;
}

public sealed class sGAME_REQ_CHEAT_LEVELUP : AsyncSocketClass
{
    public byte level;
}

public sealed class sGAME_REQ_CHEAT_SET_PRIDE : AsyncSocketClass
{
    public byte prideId;
    public ushort progress;
    /// <summary>
    /// Independent of progress in this type: setting a progress value does not set the flag, so the
    /// sender must fill both consistently.
    /// </summary>
    public bool complete;
}

public sealed class sGAME_ANS_CHEAT_SET_PRIDE : Answer;

public sealed class sGAME_REQ_CHEAT_SET_CADDIE_LEVEL : AsyncSocketClass
{
    public byte caddieSlot;
    public byte caddieLevel;
    public int caddieExp;
}

public sealed class sGAME_ANS_CHEAT_SET_CADDIE_LEVEL : Answer
{
    public byte caddieSlot;
    public byte caddieLevel;
    public int caddieExp;
    /// <summary>
    /// Not part of the request: stat points and the five values below come back in addition to the
    /// echoed slot, level and experience.
    /// </summary>
    public byte caddieStatPoint;
    /// <summary>
    /// Five one-byte values, valid indexes 0 to 4. Each is limited to 255, so wider numbers must be
    /// range-checked before they are stored.
    /// </summary>
    public byte[] caddieAbt = new byte[5];
}

public sealed class sGAME_REQ_CHEAT_SET_CADDIE_SKILL : AsyncSocketClass
{
    public byte caddieSlot;
    public byte caddieSkillSlot;
    /// <summary>
    /// A long, while both slot numbers are bytes. An id squeezed into a narrower type on the way
    /// here would lose its upper bits.
    /// </summary>
    public long abilityId;
}

public sealed class sGAME_REQ_CHEAT_SET_CHAR_SKILL_POINT : AsyncSocketClass
{
    public byte charIndex;
    /// <summary>
    /// Both point totals are sent in one message. Changing just one still means filling the other
    /// with its current value, since an unset int is 0.
    /// </summary>
    public int skillPoint;
    public int naturePoint;
}

public sealed class sGAME_ANS_CHEAT_SET_CHAR_SKILL_POINT : Answer
{
    public byte charIndex;
    public int skillPoint;
    public int naturePoint;
}

public sealed class sGAME_REQ_CHEAT_COSTUME_BOOK_UPDATE_ALL : AsyncSocketClass
{
    /// <summary>
    /// Typed as eCHAR_TYPE, whereas the level-up and skill-point cheats use a byte under the same
    /// name, so shared code needs an explicit cast.
    /// </summary>
    public eCHAR_TYPE charIndex;
}

public sealed class sGAME_ANS_CHEAT_COSTUME_BOOK_UPDATE_ALL : Answer;

public sealed class sGAME_REQ_CHEAT_SINGLE_LEAGUE_MAXDIVISION_SET : AsyncSocketClass
{
    public int maxDivisionIndex;
}

public sealed class sGAME_ANS_CHEAT_SINGLE_LEAGUE_MAXDIVISION_SET : Answer
{
    public int maxDivisionIndex;
}

public sealed class sGAME_REQ_CHEAT_TRI_MODE_STAGE_CLEAR : AsyncSocketClass
{
    public byte stageID;
}

public sealed class sGAME_ANS_CHEAT_TRI_MODE_STAGE_CLEAR : Answer
{
    /// <summary>
    /// Clearing one stage returns the full mode information, so the receiver replaces its state
    /// instead of patching the single stageID.
    /// </summary>
    public TRI_MODE_FULL_INFO triModeInfo = new();
}

public sealed class sGAME_REQ_CHEAT_CADDIE_EVOLUTION_MISSION : AsyncSocketClass
{
    public int caddieIndex;
}

public sealed class sGAME_ANS_CHEAT_CADDIE_EVOLUTION_MISSION : Answer;

public sealed class sGAME_REQ_CHEAT_CONTINUE_LOGIN : AsyncSocketClass
{
    public byte goBackLoginDay;
    public byte progressNowCharLoginCount;
}

public sealed class sGAME_ANS_CHEAT_CONTINUE_LOGIN : Answer
{
    public DBTIMESTAMP updateLoginTime = new();
    /// <summary>
    /// Covers the character side of the login streak, while updateLoginTime covers the date side; a
    /// receiver that takes just one of them would show a mixed state.
    /// </summary>
    public CONTINUE_LOGIN_CHAR_INFO updateCharInfo = new();
}

public sealed class sGAME_REQ_CHEAT_LEARNING_MODE_SET : AsyncSocketClass
{
    public LEARNING_MODE_INFO reqInfo = new();
}

public sealed class sGAME_ANS_CHEAT_LEARNING_MODE_SET : Answer
{
    /// <summary>
    /// Same type as the request's reqInfo but filled in separately, so read the outcome here and
    /// not from the request.
    /// </summary>
    public LEARNING_MODE_INFO resultInfo = new();
}

public sealed class sGAME_REQ_CHEAT_SET_CAMPUS_COIN : AsyncSocketClass
{
    public int campusCoin;
}

public sealed class sGAME_ANS_CHEAT_SET_CAMPUS_COIN : Answer
{
    public int campusCoin;
}

public sealed class sGAME_REQ_CHEAT_CLUB_WAR_SET_NEXT_PERIOD : AsyncSocketClass
{
    public eCLUB_WAR_SCHEDULE_TYPE scheduleType;
}

public sealed class sGAME_ANS_CHEAT_CLUB_WAR_SET_NEXT_PERIOD : Answer
{
    /// <summary>
    /// Moving the schedule changes what the main screen shows, so the answer brings the same
    /// CLUB_WAR_CLIENT_MAIN_UI record as the normal club war main answer.
    /// </summary>
    public CLUB_WAR_CLIENT_MAIN_UI mainInfo = new();
}

public sealed class sGAME_REQ_CHEAT_ROOM_CREATE_CLUB_WAR_MATCH : AsyncSocketClass
{
    public int stageId;
}

public sealed class sGAME_REQ_CHEAT_CAMPUS_ACTIVITY_FINISH : AsyncSocketClass
{
    public eCAMPUS_PLACE placeId;
}

public sealed class sGAME_REQ_CHEAT_EVENT_MODE_TICKET_FULL : AsyncSocketClass
{
    public int ticketID;
}

public sealed class sGAME_ANS_CHEAT_EVENT_MODE_TICKET_FULL : Answer;

public sealed class sGAME_REQ_CHEAT_ORB_JOURNEY_STATE : AsyncSocketClass
{
    public eORB_JOURNEY_STATE orbJourneyState;
}

public sealed class sGAME_ANS_CHEAT_ORB_JOURNEY_STATE : Answer
{
    public eORB_JOURNEY_STATE orbJourneyState;
}

public sealed class sGAME_REQ_CHEAT_CURRENT_BINGO_MISSION_COMPLETE : AsyncSocketClass
{
    public bool isReward;
}

public sealed class sGAME_ANS_CHEAT_CURRENT_BINGO_MISSION_COMPLETE : Answer
{
    /// <summary>
    /// Four entries, requested through NewRecords.Array instead of a plain array. A plain array of
    /// a class type would start with null elements, and filling code that writes to their fields
    /// would throw.
    /// </summary>
    public BINGO_MISSION_INFO[] bingoMissionInfo = NewRecords.Array<BINGO_MISSION_INFO>(4);
}

public sealed class sGAME_REQ_CHEAT_BINGO_MISSION : AsyncSocketClass
{
    public byte stageID;
    public byte rouletteRound;
}

public sealed class sGAME_ANS_CHEAT_BINGO_MISSION : Answer
{
    public BINGO_MISSION_FULL_INFO bingoMissionFullInfo = new();
}

public sealed class sGAME_REQ_CHEAT_FRIEND_GIFT_INIT : AsyncSocketClass;

public sealed class sGAME_ANS_CHEAT_FRIEND_GIFT_INIT : Answer
{
    /// <summary>
    /// Keys of the friends whose gift state was reset. An empty list means that no friend was
    /// affected.
    /// </summary>
    public List<long> initFriendVexaKeys = [];
}

public sealed class sGAME_REQ_CHEAT_USER_CRITERION_TYPE : AsyncSocketClass
{
    public eUSER_CRITERION_TYPE criterionType;
}

public sealed class sGAME_ANS_CHEAT_USER_CRITERION_TYPE : Answer
{
    public USER_CRITERION_INFO userCriterionInfo = new();
}

public sealed class sGAME_REQ_CHEAT_GACHA_POINT : AsyncSocketClass
{
    public eGACHA_POINT_TYPE type;
    /// <summary>
    /// An amount to add, while the answer's gachaPoint carries no such prefix and should not be
    /// read as an echo. Adding 30 to a balance of 100 gives a request value of 30 and a balance of
    /// 130.
    /// </summary>
    public int addGachaPoint;
}

public sealed class sGAME_ANS_CHEAT_GACHA_POINT : Answer
{
    public eGACHA_POINT_TYPE type;
    public int gachaPoint;
}

/// <summary>
/// The fields follow the Windows SYSTEMTIME structure in name, type and order, with the weekday
/// between month and day. There months run from 1 and weekdays from 0 for Sunday, so Friday the
/// 15th of March has wMonth 3, wDayOfWeek 5 and wDay 15.
/// </summary>
public sealed class sGAME_REQ_CHEAT_TIME_ADJUST : AsyncSocketClass
{
    public ushort wYear;
    public ushort wMonth;
    public ushort wDayOfWeek;
    public ushort wDay;
    public ushort wHour;
    public ushort wMinute;
    public ushort wSecond;
    public ushort wMilliseconds;
}

public sealed class sGAME_ANS_CHEAT_TIME_ADJUST : Answer
{
    public DBTIMESTAMP changeTime = new();
}

/// <summary>
/// Same payload as the answer but not derived from Answer, so code that handles replies by that
/// base type will not catch it and needs its own case.
/// </summary>
public sealed class sGAME_NOT_CHEAT_TIME_ADJUST : AsyncSocketClass
{
    public DBTIMESTAMP changeTime = new();
}
