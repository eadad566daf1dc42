namespace Plumefrolic.Server;

/// <summary>Ends a request that can't be granted. Nothing of what it has changed so far is kept.</summary>
sealed class Refusal(eNETWORK_ERROR_MSG reason) : Exception(reason.ToString())
{
    public eNETWORK_ERROR_MSG Reason => reason;
}
