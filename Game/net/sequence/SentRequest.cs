using System.Collections;

namespace Plumefrolic;

/// <summary>A request that is on its way, for what goes on when it has been answered. Without an id, nothing had to go out.</summary>
public readonly record struct SentRequest(MessageId Id)
{
    public bool IsSent => this != default;

    /// <summary>Nothing else is heard of before the answer.</summary>
    /// <param name="refused">Runs in place of the other when the answer is an error, and at once if there is nothing to be
    /// answered.</param>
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

    /// <summary>Lets a routine go on when it is answered or refused. Without a line there is nothing to wait for.</summary>
    public IEnumerator UntilAnswered()
    {
        bool isAnswered = false;
        Await(() => isAnswered = true, () => isAnswered = true);
        while (!isAnswered && Network.mSeqProcess.IsWait) yield return null;
    }

    /// <summary>Keeps a button from asking the server twice: it stays off until the answer changes its screen, or refuses.</summary>
    public void AskOnce(Q4Button pressed, Action refused, Action? answered = null)
    {
        pressed.Interactable = false;
        Await(answered, refused);
    }
}
