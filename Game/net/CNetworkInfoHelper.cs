namespace Plumefrolic;

/// <summary>
/// Fetches what a screen must know before it can show: piece by piece, or a whole group at once. Such requests carry nothing, so their
/// ids say it all; only stamps also say which shop is open.
/// </summary>
public sealed partial class CNetworkInfoHelper(CNetwork network)
{
    readonly List<MessageId> m_bindingInfoListSingle = [];
    Action? groupCallback;

    /// <summary>Whether a group is under way. The hub then holds back all that it doesn't await.</summary>
    public bool IsPending => m_bindingInfoListSingle.Count > 0;

    public bool IsWaitID(MessageId id) => m_bindingInfoListSingle.Contains(id);

    /// <summary>Sends each request when the one before it has been answered.</summary>
    /// <param name="errorHandler">Runs in place of the rest when an answer is an error.</param>
    public void RequestInfos(IReadOnlyList<eSERVER_GAME_REQ> requests, Action completeCallback, PacketErrorTrigger? errorHandler = null)
    {
        if (requests.Count == 0)
        {
            completeCallback();
            return;
        }
        if (network.IsTooEarly(requests[0])) return; // nobody would answer, and whatever comes next would wait for it
        int unanswered = requests.Count;
        using (TriggerSequenceHandle? sequence = network.mSeqProcess.BeginTriggerSequence(errorHandler))
        {
            for (int i = 0; i < requests.Count; i++)
            {
                int next = i + 1;
                sequence?.PushBackTrigger(AnswerTo(requests[i]), () => GoOn(next));
            }
        }
        Send(requests[0]); // what is known already is answered at once, and its steps may open sequences of their own

        void GoOn(int next) // somebody else may have asked for the last one, too: its answer alone isn't all
        {
            if (--unanswered == 0) completeCallback();
            else if (next < requests.Count) Send(requests[next]);
        }
    }

    /// <summary>Sends all requests at once. An error counts as an answer.</summary>
    public void RequestInfosSingle(IReadOnlyList<eSERVER_GAME_REQ> requests, Action completeCallback)
    {
        groupCallback = completeCallback;
        m_bindingInfoListSingle.Clear();
        foreach (eSERVER_GAME_REQ request in requests) m_bindingInfoListSingle.Add(AnswerTo(request));
        UIWindowManager.Instance?.ShowWaitPopup(Awaited.Server);
        foreach (eSERVER_GAME_REQ request in requests) Send(request);
    }

    /// <summary>An answer has been handled. The last one of a group lets the game go on.</summary>
    public void RemovePacketBinding(MessageId id)
    {
        if (!m_bindingInfoListSingle.Remove(id) || IsPending) return;
        network.mSeqProcess.ProcessEndOfSequentialRequest();
        groupCallback?.Invoke();
    }

    /// <summary>The connection is gone: a group that nobody answers would hold back the next login.</summary>
    public void Clear() => m_bindingInfoListSingle.Clear();

    void Send(eSERVER_GAME_REQ request)
    {
        if (request == eSERVER_GAME_REQ.GAME_REQ_GACHA_POINT_DATA) network.GAME_REQ_GACHA_POINT_DATA(CGacha.Instance.Awaited);
        else network.Send(MessageCatalog.Make(request)!);
    }

    static MessageId AnswerTo(eSERVER_GAME_REQ request) => MessageCatalog.AnswerTo(request)!.Value;
}
