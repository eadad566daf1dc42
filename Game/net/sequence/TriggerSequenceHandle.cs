namespace Plumefrolic;

/// <summary>
/// A sequence of steps. Steps can be added until the handle is disposed; afterwards they run as their messages arrive. Add a step before
/// sending its request, because an answer that is already known runs it during the send call.
/// </summary>
public sealed class TriggerSequenceHandle(PacketSeqProcess sequences, PacketErrorTrigger? errorTrigger) : IDisposable
{
    internal PacketErrorTrigger? ErrorTrigger => errorTrigger;

    public PacketTrigger PushBackTrigger(MessageId triggerID, Action? triggerCallback, float delay = 0f) =>
        sequences.PushBackTrigger(new PacketTrigger(triggerID, triggerCallback, delay) { Sequence = this });

    /// <summary>Holds back all other messages until this one arrives.</summary>
    public PacketTrigger PushWaitTrigger(MessageId triggerID) =>
        sequences.PushBackTrigger(new PacketTrigger(triggerID) { Sequence = this });

    public void Dispose() => sequences.EndTriggerSequence(this);
}
