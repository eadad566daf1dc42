namespace NetMessage;

/// <summary>What a reader makes of the bytes that have arrived.</summary>
public enum FrameResult
{
    Complete = 500,
    NoLength = 503,
    Incomplete = 504,
    WrongDigest = 505,
    TooShort = 506,
    OutOfOrder = 507,
    TooLong = 508,
}
