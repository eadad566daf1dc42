namespace Plumefrolic;

/// <summary>
/// Steps that belong together. They are added until the handle is disposed, and run afterwards as their messages come. Add a step
/// before sending its request: an answer that is already known runs it inside the send call.
/// </summary>
public sealed class TriggerSequenceHandle(PacketSeqProcess sequences, PacketErrorTrigger? errorTrigger) : IDisposable
{
    internal PacketErrorTrigger? ErrorTrigger => errorTrigger;

    public PacketTrigger PushBackTrigger(MessageId triggerID, Action? triggerCallback, float delay = 0f) =>
        sequences.PushBackTrigger(new PacketTrigger(triggerID, triggerCallback, delay) { Sequence = this });

    /// <summary>Lets nothing but this message pass until it has come.</summary>
    public PacketTrigger PushWaitTrigger(MessageId triggerID) =>
        sequences.PushBackTrigger(new PacketTrigger(triggerID) { Sequence = this });

    public void Dispose() => sequences.EndTriggerSequence(this);
}
