namespace Plumefrolic;

/// <summary>How a call to the platform went.</summary>
public readonly record struct ResultAPI(ResultAPI.ErrorCode errorCode)
{
    public enum ErrorCode
    {
        SUCCESS = 0,
        CANCELED = -6,
        RESPONSE_FAIL = -8,
    }

    public bool isSuccess => errorCode == ErrorCode.SUCCESS;
}
