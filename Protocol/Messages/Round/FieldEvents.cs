/*
 * Reports field event and field box pickups; the event notice repeats the requested skillId and
 * adds a uniqueId.
 */
namespace NetMessage;

public sealed class sGAME_REQ_FIELD_EVENT_GET : AsyncSocketClass
{
    public int skillId;
}

public sealed class sGAME_ANS_FIELD_EVENT_GET : Answer;

public sealed class sGAME_NOT_FIELD_EVENT_GET : AsyncSocketClass
{
    public long uniqueId;
    public int skillId;
}

public sealed class sGAME_REQ_FIELD_BOX_GET : AsyncSocketClass;

public sealed class sGAME_ANS_FIELD_BOX_GET : Answer;
