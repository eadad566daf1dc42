/*
 * Keeps record types for character selection, rewards, shots, friend fashion and cheats. They only
 * hold data, and some requests and answers stand here without a counterpart. Some types use public
 * fields and others use properties, which matters to code that finds members by reflection.
 */
namespace NetMessage;

// These records of the catalogue have no message id, so they are never sent.

public sealed class sAUTH_NOT_USERCLOSE : AsyncSocketClass
{
    /// <summary>
    /// Fixed at 30 characters: shorter text leaves trailing null characters that must be trimmed
    /// when a string is made, and longer text does not fit.
    /// </summary>
    public char[] loginId = new char[30];
}

public sealed class sGAME_REQ_SELECT_CHAR : AsyncSocketClass
{
    public byte slotPos;
}

public sealed class sGAME_ANS_SELECT_CHAR : Answer
{
    public byte slotPos;
}

public sealed class sGAME_REQ_REWARD_SELECT : AsyncSocketClass
{
    public int index;
}

public sealed class sGAME_ANS_REWARD_SELECT : Answer;

public sealed class sGAME_REQ_REWARD_FINISH : AsyncSocketClass;

public sealed class sGAME_ANS_REWARD_FINISH : Answer;

public sealed class sGAME_NOT_GIVE_REWARD : AsyncSocketClass
{
    public byte itemType;
    public byte subType;
    /// <summary>
    /// A byte, so a count above 255 cannot be held.
    /// </summary>
    public byte itemCount;
    public long itemUniqueId;
    public int itemId;
    public byte itemRank;
    public byte itemRarity;
    public byte itemLevel;
    public short[] abt = new short[5];
    public byte equipCharSlot;
}

public sealed class sGAME_NOT_TEAM_ACTIVITY_POINT_UPDATE : AsyncSocketClass
{
    public ushort resultTP;
    public List<List<ITEM_INFO>> rewards = [];
}

public sealed class sGAME_REQ_CUPIN_REWARD : AsyncSocketClass;

public sealed class sGAME_ANS_CUPIN_REWARD : Answer
{
    public byte remainFlag;
    public int remainCupInKey;
    public DBTIMESTAMP refreshCupInKeyTime = new();
    public List<List<ITEM_INFO>> rewardItem = [];
}

public sealed class sGAME_REQ_GAME_SHOT_EX2 : AsyncSocketClass
{
    /// <summary>
    /// A property, so a reflection search for public fields does not find it, unlike the fields of
    /// the types above.
    /// </summary>
    public SHOT_INFO_EX shotInfo { get; set; } = new();
}

public sealed class sGAME_NOT_GAME_SHOT_EX2 : AsyncSocketClass
{
    public ushort uniqueId { get; set; }
    public SHOT_INFO_EX shotInfo { get; set; } = new();
}

public sealed class sGAME_ANS_FRIEND_FASHION_INFO : Answer
{
    public long friendUId { get; set; }
    public byte charType { get; set; }
    /// <summary>
    /// Four signed values, while the fashion ids below are five unsigned ones, so the arrays do not
    /// line up by index.
    /// </summary>
    public short[] baseBody { get; set; } = new short[4];
    public ushort[] equipFashionItemIds { get; set; } = new ushort[5];
}

public sealed class sGAME_ANS_CHEAT_DAILY_LOGIN : Answer
{
    public byte dailyLoginType;
    public int dailyLoginCount;
    public DBTIMESTAMP lastDailyLoginTime = new();
}

public sealed class sGAME_REQ_CHEAT_CUPIN_COUNT : AsyncSocketClass
{
    public byte count;
}

public sealed class sGAME_REQ_CHEAT_CUPIN_TIME_RESET : AsyncSocketClass;
