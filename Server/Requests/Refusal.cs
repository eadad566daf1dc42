namespace Plumefrolic.Server;

/// <summary>Ends a request that must be refused. All of its changes are discarded.</summary>
sealed class Refusal(eNETWORK_ERROR_MSG reason) : Exception(reason.ToString())
{
    public eNETWORK_ERROR_MSG Reason => reason;
}
