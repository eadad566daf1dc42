namespace Plumefrolic;

/// <summary>
/// Runs callbacks when certain answers arrive, so that screens needn't wait themselves. Sequences take turns: while the first one waits for
/// a message, all other messages are held back, and its steps run one by one in the order of the answers.
/// </summary>
public sealed class PacketSeqProcess(CNetwork network)
{
    readonly List<PacketTrigger> mlstTriggers = [];
    readonly Queue<PacketTrigger> mlstFiredTriggers = [];
    TriggerSequenceHandle? mCurHandle, runningSequence;
    float? waitedTime;

    /// <summary>Whether anything is awaited or has yet to run.</summary>
    public bool IsWait => mlstTriggers.Count > 0 || mlstFiredTriggers.Count > 0;

    /// <summary>Whether a server's answer is missing. While a hole loads, the game only waits for itself.</summary>
    public bool IsWaitingForServer => mlstTriggers.Exists(static trigger => !trigger.IsTrigger(CNetwork.BLOCK_SEQUENCE_PACKETID));

    public int GetTriggerCount() => mlstTriggers.Count;

    /// <summary>The step for which the others are waiting.</summary>
    public PacketTrigger? GetCurrentTrigger() => mlstTriggers.Count > 0 ? mlstTriggers[0] : null;

    /// <summary>The sequence that the next error ends.</summary>
    public TriggerSequenceHandle? PeekFrontHandle() => GetCurrentTrigger()?.Sequence;

    /// <summary>The first step of any sequence that awaits a message.</summary>
    public PacketTrigger? GetTrigger(MessageId id) => mlstTriggers.Find(trigger => trigger.IsTrigger(id));

    /// <summary>Whether several steps wait for the same message. Each of them needs a separate answer.</summary>
    public bool IsAwaitedBySeveralSteps(MessageId id) => mlstTriggers.Count(trigger => trigger.IsTrigger(id)) > 1;

    /// <summary>
    /// Whether the first sequence waits for a message. False while a step is due, because that must run before any other message.
    /// </summary>
    public bool IsWaitID(MessageId id)
    {
        if (mlstFiredTriggers.Count > 0) return false;
        foreach (PacketTrigger trigger in mlstTriggers)
        {
            if (trigger.Sequence != PeekFrontHandle()) return false;
            if (trigger.IsTrigger(id)) return true;
        }
        return false;
    }

    /// <returns>Null while another sequence is open, and in a round without a connection, because there would be no answer.</returns>
    public TriggerSequenceHandle? BeginTriggerSequence(PacketErrorTrigger? errorHandler = null)
    {
        bool isOffline = CEngine.Instance?.IsInGameState() == true && !network.IsConnectToGameServer();
        return isOffline || mCurHandle is not null ? null : mCurHandle = new TriggerSequenceHandle(this, errorHandler);
    }

    internal void EndTriggerSequence(TriggerSequenceHandle handle)
    {
        if (mCurHandle == handle) mCurHandle = null;
    }

    /// <summary>A step of a sequence that is no longer open is ignored.</summary>
    internal PacketTrigger PushBackTrigger(PacketTrigger trigger)
    {
        if (trigger.Sequence != mCurHandle) return trigger;
        mlstTriggers.Add(trigger);
        if (!trigger.IsTrigger(CNetwork.BLOCK_SEQUENCE_PACKETID)) UIWindowManager.Instance?.ShowWaitPopup(WaitReason.Server);
        return trigger;
    }

    /// <summary>Runs a callback after a delay, and holds back all messages until then.</summary>
    public void FireTrigger(Action triggerCallback, float delay) =>
        mlstFiredTriggers.Enqueue(new PacketTrigger(CNetwork.BLOCK_SEQUENCE_PACKETID, triggerCallback, delay));

    /// <summary>A message has been handled, so the steps that were waiting for it are due.</summary>
    /// <param name="frontSequence">The first sequence at the time when the message arrived. Steps added since then wait for another
    /// answer.</param>
    public void PopFrontTrigger(MessageId id, TriggerSequenceHandle? frontSequence)
    {
        for (int i = 0; i < mlstTriggers.Count;)
        {
            PacketTrigger trigger = mlstTriggers[i];
            if (trigger.Sequence != frontSequence || !trigger.IsTrigger(id))
            {
                i++;
                continue;
            }
            mlstTriggers.RemoveAt(i);
            mlstFiredTriggers.Enqueue(trigger);
        }
    }

    /// <summary>
    /// The information is already there, so there will be no answer. Runs the step of the current request at once, regardless of its turn
    /// and delay. Steps may add further steps and send requests.
    /// </summary>
    public void RunStepsAtOnce(MessageId id)
    {
        TriggerSequenceHandle? sequence = FindRequester(id);
        foreach (PacketTrigger trigger in mlstTriggers.FindAll(trigger => trigger.Sequence == sequence && trigger.IsTrigger(id)))
            if (mlstTriggers.Remove(trigger)) Run(trigger); // an earlier step may have removed it
    }

    /// <summary>The running step's sequence if it waits for this message; otherwise the newest that does.</summary>
    TriggerSequenceHandle? FindRequester(MessageId id) =>
        (mlstTriggers.Find(trigger => trigger.Sequence == runningSequence && trigger.IsTrigger(id))
            ?? mlstTriggers.FindLast(trigger => trigger.IsTrigger(id)))?.Sequence;

    /// <summary>Once a frame: runs the steps that are due, each when its delay is over.</summary>
    public void ProcessTrigger()
    {
        while (mlstFiredTriggers.TryPeek(out PacketTrigger? next))
        {
            waitedTime = waitedTime is { } previousTime ? previousTime + Clock.Delta : 0f;
            if (waitedTime < next.Delay) return;
            waitedTime = null;
            mlstFiredTriggers.Dequeue();
            Run(next);
        }
    }

    void Run(PacketTrigger trigger)
    {
        TriggerSequenceHandle? previousSequence = runningSequence;
        runningSequence = trigger.Sequence;
        Guard.Run(this, trigger.Fire);
        runningSequence = previousSequence;
        ProcessEndOfSequentialRequest();
    }

    /// <summary>An answer was an error: the remaining steps never run.</summary>
    public void RemoveTriggerSequence(TriggerSequenceHandle handle, MessageId id, ushort code, string message)
    {
        mlstTriggers.RemoveAll(trigger => trigger.Sequence == handle);
        if (handle.ErrorTrigger is { } errorTrigger) Guard.Run(errorTrigger, trigger => trigger.Fire(id, code, message));
        ProcessEndOfSequentialRequest();
    }

    /// <summary>Whether the player waits for an answer. A hole that loads needs no wait box.</summary>
    bool KeepsPlayerWaiting => GetCurrentTrigger()?.IsTrigger(CNetwork.BLOCK_SEQUENCE_PACKETID) != true
        && (IsWait || network.networkInfoHelper.IsPending);

    public void ProcessEndOfSequentialRequest()
    {
        if (!KeepsPlayerWaiting) UIWindowManager.Instance?.RemoveWaitPopup(WaitReason.Server);
    }

    /// <summary>Forgets what is awaited; steps that are due still run.</summary>
    public void ClearTrigger()
    {
        mlstTriggers.Clear();
        ProcessEndOfSequentialRequest();
    }

    public void Clear()
    {
        mlstTriggers.Clear();
        mlstFiredTriggers.Clear();
        waitedTime = null;
        UIWindowManager.Instance?.RemoveWaitPopup(WaitReason.Server);
    }
}
