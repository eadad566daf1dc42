namespace NetMessage;

/// <summary>Limits of the protocol, shared by game and server.</summary>
public static class SIZE_DEFINE
{
    /// <summary>The largest part of a record that fits into one frame, in bytes.</summary>
    public const int MAX_PACKET_SIZE = 61440;

    public const int MAX_HEADER_SIZE = 4;
    public const int MAX_SEQUENCE_SIZE = 2;
    public const int MAX_MD5HASH_SIZE = 32;
    public const int MAX_BUF_SIZE = 65535;
    public const int MAX_SHOT_X = 10;
    public const int MAX_SHOT_XYZ = 3;
    public const int MAX_SHOT_TIME = 10;
    public const int MAX_NOTICE_SIZE = 512;

    /// <summary>The slot value of an item that nobody wears.</summary>
    public const byte NOT_EQUIP = 255;

    public const int PACKET_HEADER = 4;
    public const int MAX_COSTUME_COUNT = 600;
    public const int MIN_ID_SIZE = 2;
    public const int MAX_ID_SIZE = 30;
    public const int MAX_RESET_CODE_SIZE = 12;
    public const int MAX_AUTH_SIZE = 32;
    public const int MAX_IP_SIZE = 32;
    public const int MAX_DOMAIN_NAME_SIZE = 40;
    public const int MAX_CHANNEL_SIZE = 4;
    public const int MAX_MARKET_SIZE = 4;
    public const int MAX_DEVICENAME_SIZE = 33;
    public const int MAX_LANGUAGE_SIZE = 8;
    public const int MAX_NATIONAL_CODE_SIZE = 3;
    public const int MAX_OS_VERSION_SIZE = 40;
    public const int MAX_APP_VERSION_SIZE = 40;
    public const int MAX_GEAR_COUNT = 600;
    public const int MAX_MATERIAL_NUM = 100;
    public const int MAX_GEAR_VIEW_COUNT = 200;

    /// <summary>The largest number of cards, not counting those in gear.</summary>
    public const int MAX_SKILL_CARD_VIEW_COUNT = 200;

    public const int MAX_ITEM_NAME_LEN = 48;
    public const int MAX_OVERLAP_COUNT = 2147483646;
    public const int MAX_COUPON_COUNT = 100;
    public const int MAX_CHAR_SKILL_COUNT = 50;
    public const int MAX_CASH = 2147483646;
    public const int MAX_GOLD = 2147483646;
    public const int MAX_OVER_CHARGE_KEY = 65535;
    public const int MAX_SHOPPING_BASKET = 10;

    /// <summary>The largest amount of an item in one purchase.</summary>
    public const int MAX_BUY_AMOUNT = 100;

    public const int MAX_OVERTIME_HOLE_CNT = 1;
    public const int MAX_PLAY_HOLE_CNT = 9;
    public const int MAX_HOLE_COUNT = 10;
    public const int MAX_TEE_POS = 5;
    public const int MAX_FIELD_BOX = 2;
    public const int MAX_APPID_SIZE = 100;
    public const int MAX_SESSIONKEY_SIZE = 64;
    public const int MAX_SINGLE_GAME_KEY_LEN = 64;
    public const int MAX_SINGLE_GAME_HOLE = 9;
    public const int MAX_REWARD_GAME_COUNT = 5;
    public const int MAX_FRIEND_COUNT = 20;
    public const int MAX_VEXA_ITEM_COUNT = 5;
    public const int MAX_MAIL_TITLE_SIZE = 100;
    public const int MAX_MAIL_CONTENT_SIZE = 300;
    public const int MAX_MAIL_COUNT = 50;
    public const int MAX_PLAYERS = 10;
    public const int MAX_SHOT_COMPENSATION_CNT = 8;
    public const int MAX_CADDIE_COSTUME_COUNT = 200;
    public const int MAX_CADDIE_EVOLUTION_MISSION_COUNT = 2;
    public const int MAX_COSTUMESET_OPEN_GIFT = 10;
    public const int MAX_TOTALSTAR_COUNT = 3;
    public const int MAX_ACT_REWARD_COUNT = 5;
    public const int MAX_CHAR_DECK_COUNT = 6;
    public const int MAX_CHAR_DECK_COUNT_FOR_MATCH = 1;
    public const int MAX_BUFF_COUNT_FOR_MATCH = 10;
    public const int MAX_SINGLE_PLAY_COUNT_COUNT = 100;
    public const int MAX_ACT_QUEST_BINARY_SIZE = 250;
    public const int MAX_ACT_QUEST_ID = 2000;
    public const int MAX_CHAPTER_QUEST_BINARY_SIZE = 25;
    public const int MAX_CHAPTER_QUEST_ID = 200;
    public const int MAX_STAGE_QUEST_CNT = 3;
    public const int MAX_MATCH_BOX_REWARD_CNT = 20;
    public const int MAX_MATCH_SEASON_REWARD_CNT = 2;
    public const int MAX_TOUR_RANK_COUNT = 29;
    public const int TOUR_DEFAULT_SCORE = 37;
    public const int MAX_GEAR_ENCHANT_CNT = 50;
    public const int MAX_GEAR_SCROLL_OPTION_COUNT = 3;
    public const int MAX_SHOT_PROFILE_COUNT = 6;
    public const int MAX_SPEND_ITEM_COUNT = 10;
    public const int MAX_SHOP_STORE_GROUP = 10;
    public const int MAX_EVENT_MISSION = 5;
    public const int MAX_MISSION_PROGRESS_SIZE = 500;
    public const int MAX_MISSION_COMPLETE_BINARY_SIZE = 250;
    public const int MAX_MISSION_COMPLETE_SIZE = 2000;
    public const int MAX_GEAR_RANK = 6;
    public const int MAX_ITEM_RANK = 6;
    public const int MAX_COSTUME_RANK = 4;
    public const int MAX_DAILY_LOGIN_REWARD_DAY = 31;
    public const int MAX_DAILY_LOGIN_EVENT_REWARD_DAY = 7;
    public const int MAX_GAME_CONTROL_PLAY_DATA_SIZE = 100;
    public const int MAX_MINIGAME_SCORE = 999999;
    public const int MAX_MINIGAME_RANK = 5;
    public const int MAX_MATCH_RANK_COUNT = 200000;
    public const int MAX_CLUB_RANK_COUNT = 100;
    public const int MAX_INTRODUCTION = 60;
    public const int MAX_BALL_COUNT = 5;
    public const int MAX_OPENINVITATIONAL_ROUND_COUNT = 2;
    public const int MAX_COSTUME_COMBINE = 3;
    public const int MAX_CAMPUS_ACTIVITY_CHAR_CNT = 2;
    public const int TRI_MODE_CHAR_SLOT = 3;
    public const int MAX_BINGO_MISSION_COUNT = 4;
    public const int MAX_GEAR_SET_COUNT = 2;
    public const int MAX_ROTATION_GEAR_BOX_EPIC_SET_COUNT = 2;
    public const int MAX_CLUB_BOARD_MESSAGE_LEN = 200;
    public const int MAX_CLUB_BOARD_MESSAGE_DB_SIZE = 201;
    public const int MAX_CLUB_WAR_MEMBER_RECORD_IN_PACKET = 500;
}
