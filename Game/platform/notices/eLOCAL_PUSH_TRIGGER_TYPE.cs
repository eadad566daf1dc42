namespace Plumefrolic;

/// <summary>What has happened when a notice comes.</summary>
public enum eLOCAL_PUSH_TRIGGER_TYPE
{
    START,
    TICKET_FULL,
    COMPLETE,
}
