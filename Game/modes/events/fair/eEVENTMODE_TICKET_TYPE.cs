namespace Plumefrolic;

/// <summary>What opens the stages of a fair.</summary>
public enum eEVENTMODE_TICKET_TYPE
{
    EVENT_TICKET,
    MAX,
}
