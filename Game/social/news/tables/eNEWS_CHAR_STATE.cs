namespace Q4;

/// <summary>How the speaker of a line is shown.</summary>
public enum eNEWS_CHAR_STATE
{
    COLOR,
    BLIND,
    NULL,
}
