/*
 * Completes an act quest by id; the answer repeats the id so the result can be tied to its quest.
 */
namespace NetMessage;

public sealed class sGAME_REQ_ACT_QUEST_COMPLETE : AsyncSocketClass
{
    public ushort questId;
}

public sealed class sGAME_ANS_ACT_QUEST_COMPLETE : Answer
{
    public ushort questId;
}
