/*
 * Runs event stages: info lists events and tickets, a start and a result request wrap the ordinary
 * single-game parameters with the event's ids, and notices deliver stage rewards and ticket
 * changes. A separate request claims the reward for completing an event.
 */
namespace NetMessage;

public sealed class sGAME_REQ_EVENT_MODE_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_EVENT_MODE_INFO : Answer
{
    public List<EVENT_MODE_FULL_INFO> eventModeInfos = [];
    public List<EVENT_MODE_TICKET_FULL_INFO> eventModeTickets = [];
}

public sealed class sGAME_REQ_SINGLE_GAME_START_EVENT : AsyncSocketClass
{
    public int groupID;
    public int eventID;
    public byte stage;
    /// <summary>
    /// The ordinary, event and learning starts share this type, so a change to it affects all
    /// three.
    /// </summary>
    public SINGLE_GAME_START_PACKET_PARAMS singleGameStart = new();
}

public sealed class sGAME_REQ_SINGLE_GAME_RESULT_EVENT : AsyncSocketClass
{
    /// <summary>
    /// Group, event and stage repeat the start request's values and must name the same stage.
    /// </summary>
    public int groupID;
    public int eventID;
    public byte stage;
    public bool isCleared;
    public SINGLE_GAME_RESULT_PACKET_PARAMS singleGameReslut = new();
}

public sealed class sGAME_NOT_EVENT_MODE_STAGE_REWARDS : AsyncSocketClass
{
    public List<ITEM_INFO> stageClearRewards = [];
}

public sealed class sGAME_REQ_EVENT_MODE_COMPLETE_REWARD : AsyncSocketClass
{
    public int eventID;
}

public sealed class sGAME_ANS_EVENT_MODE_COMPLETE_REWARD : Answer
{
    public List<ITEM_INFO> rewards = [];
}

public sealed class sGAME_NOT_EVENT_MODE_TICKET_UPDATE : AsyncSocketClass
{
    public EVENT_MODE_TICKET_FULL_INFO ticketResult = new();
}
