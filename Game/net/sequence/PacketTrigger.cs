namespace Plumefrolic;

/// <summary>A step that runs once the message it awaits has been handled.</summary>
/// <param name="delay">Game seconds between the message and the step; everything else waits for it.</param>
public sealed class PacketTrigger(MessageId triggerID, Action? triggerCallback = null, float delay = 0f)
{
    readonly List<MessageId> mTriggerIDs = [triggerID];

    /// <summary>Any of these messages will do.</summary>
    public IReadOnlyList<MessageId> TriggerID => mTriggerIDs;

    public float Delay => delay;

    internal TriggerSequenceHandle? Sequence { get; init; }

    public bool IsTrigger(MessageId id) => mTriggerIDs.Contains(id);

    public PacketTrigger AddTriggerID(MessageId id)
    {
        mTriggerIDs.Add(id);
        return this;
    }

    public void Fire() => triggerCallback?.Invoke();
}
