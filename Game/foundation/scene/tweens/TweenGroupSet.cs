using System.Collections;

namespace Plumefrolic;

/// <summary>Groups that play one after the other, each for its own duration, while others play in parallel.</summary>
[TemplateRecord]
public sealed class TweenGroupSet
{
    public string name_ = "";
    public bool isAutoPlay_;
    public List<TweenGroupElement> groupList_ = [];
    public UIEvent groupFinishAction_ = new();

    /// <summary>Real seconds until the event below; 0 for no event.</summary>
    public float timeoutDuration_;
    public UIEvent groupTimeoutAction_ = new();

    Component? player;
    Routine? sequence;
    Routine? timeout;
    bool skipped;

    public void StartGroupPlay(Component controller)
    {
        TweenStop();
        (player, skipped) = (controller, false);
        foreach (TweenGroupElement element in groupList_)
            if (!element.isSequence_) element.groupObject_.Play();
        if (timeoutDuration_ > 0f) timeout = controller.StartRoutine(TimeOut());
        sequence = controller.StartRoutine(Sequence());
    }

    IEnumerator Sequence()
    {
        bool any = false;
        foreach (TweenGroupElement element in groupList_)
        {
            if (!element.isSequence_) continue;
            any = true;
            element.groupObject_.Play();
            if (skipped) element.groupObject_.Skip();
            double end = Clock.RealTime + element.groupObject_.duration_;
            while (!skipped && Clock.RealTime < end) yield return null;
        }
        if (any) groupFinishAction_.Raise(); // a set without steps only ends by its timeout
    }

    /// <summary>Raises the event whether or not the steps are finished, and immediately after a skip.</summary>
    IEnumerator TimeOut()
    {
        double end = Clock.RealTime + timeoutDuration_;
        while (!skipped && Clock.RealTime < end) yield return null;
        groupTimeoutAction_.Raise();
    }

    /// <summary>Jumps to the end of all groups.</summary>
    public void SkipGroupPlay()
    {
        skipped = true;
        foreach (TweenGroupElement element in groupList_) element.groupObject_.Skip();
    }

    public void TweenStop()
    {
        player?.StopRoutine(sequence);
        player?.StopRoutine(timeout);
        foreach (TweenGroupElement element in groupList_) element.groupObject_.Stop();
    }
}
