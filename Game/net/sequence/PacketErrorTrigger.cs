namespace Plumefrolic;

/// <summary>What happens in place of a sequence's remaining steps when an answer is an error.</summary>
/// <param name="useMessageBox">Shows the error first; the callback runs when the player has confirmed it.</param>
public sealed class PacketErrorTrigger(Action? triggerCallback = null, bool useMessageBox = false)
{
    public MessageId ErrorPacketID { get; private set; }

    public ushort ErrorCode { get; private set; }

    public string ErrorMsg { get; private set; } = "";

    internal void Fire(MessageId id, ushort code, string message)
    {
        (ErrorPacketID, ErrorCode, ErrorMsg) = (id, code, message);
        if (useMessageBox) UIWindowManager.Instance?.ShowMessagePopup(message, onConfirmCallback: triggerCallback);
        else triggerCallback?.Invoke();
    }
}
