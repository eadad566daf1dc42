namespace Q4;

/// <summary>How far the platform's sign-in has come.</summary>
public enum eLOGIN_STEP
{
    IMPLIED,
    EXPLICIT,
    COMPLETE,
    NONE,
}
