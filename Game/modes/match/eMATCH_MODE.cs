namespace Q4;

/// <summary>Against whom a ranked match is played.</summary>
public enum eMATCH_MODE
{
    MATCH_MODE_SINGLE,
    MATCH_MODE_MULTI,
    NULL,
}
