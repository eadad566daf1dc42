namespace Plumefrolic;

/// <summary>
/// Requests the information that a screen needs before it opens, one after the other or all at once. The requests have no content, so their
/// ids are enough; only the one for stamps also names the shop.
/// </summary>
public sealed partial class CNetworkInfoHelper(CNetwork network)
{
    readonly List<MessageId> m_bindingInfoListSingle = [];
    Action? onGroupAnswered;

    /// <summary>Whether a group of requests is unanswered. All other messages are held back meanwhile.</summary>
    public bool IsPending => m_bindingInfoListSingle.Count > 0;

    public bool IsWaitID(MessageId id) => m_bindingInfoListSingle.Contains(id);

    /// <summary>Sends each request when the one before it has been answered.</summary>
    /// <param name="errorHandler">Called instead of the remaining steps if an answer is an error.</param>
    public void RequestInfos(IReadOnlyList<eSERVER_GAME_REQ> requests, Action completeCallback, PacketErrorTrigger? errorHandler = null)
    {
        if (requests.Count == 0)
        {
            completeCallback();
            return;
        }
        if (network.IsTooEarly(requests[0])) return; // there would be no answer, and everything after it would wait
        int unansweredCount = requests.Count;
        using (TriggerSequenceHandle? sequence = network.mSeqProcess.BeginTriggerSequence(errorHandler))
        {
            for (int i = 0; i < requests.Count; i++)
            {
                int nextIndex = i + 1;
                sequence?.PushBackTrigger(AnswerTo(requests[i]), () => RequestNext(nextIndex));
            }
        }
        Send(requests[0]); // known information is answered at once, and the callbacks may open new sequences

        void RequestNext(int nextIndex) // the last answer may arrive early because of another request, so the answers are counted
        {
            if (--unansweredCount == 0) completeCallback();
            else if (nextIndex < requests.Count) Send(requests[nextIndex]);
        }
    }

    /// <summary>Sends all requests at once. An error counts as an answer.</summary>
    public void RequestInfosSingle(IReadOnlyList<eSERVER_GAME_REQ> requests, Action completeCallback)
    {
        onGroupAnswered = completeCallback;
        m_bindingInfoListSingle.Clear();
        foreach (eSERVER_GAME_REQ request in requests) m_bindingInfoListSingle.Add(AnswerTo(request));
        UIWindowManager.Instance?.ShowWaitPopup(WaitReason.Server);
        foreach (eSERVER_GAME_REQ request in requests) Send(request);
    }

    /// <summary>An answer has been handled. After the last one of a group, the game continues.</summary>
    public void RemovePacketBinding(MessageId id)
    {
        if (!m_bindingInfoListSingle.Remove(id) || IsPending) return;
        network.mSeqProcess.ProcessEndOfSequentialRequest();
        onGroupAnswered?.Invoke();
    }

    /// <summary>The connection is closed. An unanswered group would hold back the next login.</summary>
    public void Clear() => m_bindingInfoListSingle.Clear();

    void Send(eSERVER_GAME_REQ request)
    {
        if (request == eSERVER_GAME_REQ.GAME_REQ_GACHA_POINT_DATA) network.GAME_REQ_GACHA_POINT_DATA(Gacha.PointTypeToRequest);
        else network.Send(MessageCatalog.Create(request)!);
    }

    static MessageId AnswerTo(eSERVER_GAME_REQ request) => MessageCatalog.AnswerTo(request)!.Value;
}
