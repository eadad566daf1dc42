namespace Plumefrolic;

/// <summary>The state of an information request since the last login.</summary>
sealed class SendOncePacketInfo
{
    public bool mIsSent { get; set; }

    public bool mIsRecv { get; set; }

    public void Reset() => mIsSent = mIsRecv = false;
}
