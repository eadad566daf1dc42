/*
 * Plays stages grouped in chapters. The info answer lists chapters, a start names chapter and
 * stage, and the result sends cleared quests with the full hole and shot record, for which the
 * answer returns quest rewards. Star rewards are claimed separately per chapter.
 */
namespace NetMessage;

public sealed class sGAME_REQ_STAGE_MODE_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_STAGE_MODE_INFO : Answer
{
    public List<STAGE_MODE_CHAPTER_INFO> chapters = [];
}

public sealed class sGAME_REQ_STAGE_START : AsyncSocketClass
{
    public byte chapterId;
    public byte stageId;
}

public sealed class sGAME_ANS_STAGE_START : Answer;

public sealed class sGAME_REQ_STAGE_RESULT : AsyncSocketClass
{
    public bool isGiveUp;
    public byte chapterIdx;
    /// <summary>
    /// Quest ids are bytes, so they must stay within 0 to 255.
    /// </summary>
    public List<byte> clearQuestIds = [];
    public List<HOLEINFO> holeInfo = [];
    public List<List<SHOT_INFO_SINGLE_GAME>> holePlayInfos = [];
    public List<COURSE_RECORD_PACKET> courseRecord = [];
    public List<SHOT_RECORD> shotRecord = [];
    public List<SPEND_ITEM> useSpendItem = [];
}

public sealed class sGAME_ANS_STAGE_RESULT : Answer
{
    public List<ITEM_INFO> questRewards = [];
}

public sealed class sGAME_REQ_STAGE_MODE_STAR_REWARD : AsyncSocketClass
{
    public byte chapterId;
    public byte starRewardId;
}

public sealed class sGAME_ANS_STAGE_MODE_STAR_REWARD : Answer
{
    public List<ITEM_INFO> rewards = [];
}
