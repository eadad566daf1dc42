namespace Q4;

/// <summary>The state of the platform's sign-in.</summary>
public enum eLOGIN_STEP
{
    IMPLIED,
    EXPLICIT,
    COMPLETE,
    NONE,
}
