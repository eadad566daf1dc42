namespace Plumefrolic;

/// <summary>The way to open the stages of a fair.</summary>
public enum eEVENTMODE_TICKET_TYPE
{
    EVENT_TICKET,
    MAX,
}
