using System.Collections;

namespace Plumefrolic;

/// <summary>A request that has been sent, for code that continues after the answer. Without an id, nothing was sent.</summary>
public readonly record struct SentRequest(MessageId Id)
{
    public bool IsSent => this != default;

    /// <summary>Holds back all other messages until the answer arrives.</summary>
    /// <param name="onRefused">Called instead of <paramref name="onAnswered"/> if the answer is an error, or at once if there will be none:
    /// no request was sent, or a round has lost its connection and won't send it again.</param>
    public void Await(Action? onAnswered = null, Action? onRefused = null)
    {
        using TriggerSequenceHandle? sequence = IsSent ? Network.mSeqProcess.BeginTriggerSequence(new PacketErrorTrigger(onRefused)) : null;
        if (sequence is not null) sequence.PushBackTrigger(MessageCatalog.AnswerTo(Id)!.Value, onAnswered);
        else if (!IsSent || CSceneMgr.Instance.CurrentScene is not SceneMainGame { HasPendingReport: true }) onRefused?.Invoke();
    }

    /// <summary>Lets a routine wait until the request is answered or refused. Doesn't wait if there is no connection.</summary>
    public IEnumerator UntilAnswered()
    {
        bool isAnswered = false;
        Await(() => isAnswered = true, () => isAnswered = true);
        while (!isAnswered && Network.mSeqProcess.IsWait) yield return null;
    }

    /// <summary>Disables a button until the answer changes its screen or the request is refused, so that it can't be sent twice.</summary>
    public void AwaitWithButtonDisabled(Q4Button button, Action onRefused, Action? onAnswered = null)
    {
        button.Interactable = false;
        Await(onAnswered, onRefused);
    }
}
