namespace Plumefrolic;

/// <summary>The event that triggers a notice.</summary>
public enum eLOCAL_PUSH_TRIGGER_TYPE
{
    START,
    TICKET_FULL,
    COMPLETE,
}
