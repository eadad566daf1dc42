/*
 * Reads the reward time event and claims from it; the claim also returns the event state, so no
 * second info request is needed.
 */
namespace NetMessage;

public sealed class sGAME_REQ_REWARD_TIME_EVENT_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_REWARD_TIME_EVENT_INFO : Answer
{
    public REWARD_TIME_EVENT_INFO eventInfo = new();
}

public sealed class sGAME_REQ_REWARD_TIME_EVENT_REWARD : AsyncSocketClass;

public sealed class sGAME_ANS_REWARD_TIME_EVENT_REWARD : Answer
{
    public REWARD_TIME_EVENT_INFO nowEventInfo = new();
    public List<List<ITEM_INFO>> rewardItems = [];
}
