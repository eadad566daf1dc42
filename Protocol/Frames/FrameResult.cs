namespace NetMessage;

/// <summary>The result of reading a frame from the received bytes.</summary>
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
