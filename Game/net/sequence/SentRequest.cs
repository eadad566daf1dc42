using System.Collections;

namespace Plumefrolic;

/// <summary>A request that has been sent, for code that continues after the answer. Without an id, nothing was sent.</summary>
public readonly record struct SentRequest(MessageId Id)
{
    public bool IsSent => this != default;

    /// <summary>Holds back all other messages until the answer arrives.</summary>
    /// <param name="refused">Called instead of <paramref name="answered"/> if the answer is an error, or at once if no request was
    /// sent.</param>
    public void Await(Action? answered = null, Action? refused = null)
    {
        if (!IsSent)
        {
            refused?.Invoke();
            return;
        }
        using TriggerSequenceHandle? sequence = Network.mSeqProcess.BeginTriggerSequence(new PacketErrorTrigger(refused));
        sequence?.PushBackTrigger(MessageCatalog.AnswerTo(Id)!.Value, answered);
    }

    /// <summary>Lets a routine wait until the request is answered or refused. Doesn't wait if there is no connection.</summary>
    public IEnumerator UntilAnswered()
    {
        bool isAnswered = false;
        Await(() => isAnswered = true, () => isAnswered = true);
        while (!isAnswered && Network.mSeqProcess.IsWait) yield return null;
    }

    /// <summary>Disables a button until the answer changes its screen or the request is refused, so that it can't be sent twice.</summary>
    public void AwaitWithButtonDisabled(Q4Button pressed, Action refused, Action? answered = null)
    {
        pressed.Interactable = false;
        Await(answered, refused);
    }
}
