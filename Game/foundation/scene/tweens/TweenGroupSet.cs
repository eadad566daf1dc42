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

    Component? routineOwner;
    Routine? stepsRoutine;
    Routine? timeoutRoutine;
    bool isSkipped;

    public void StartGroupPlay(Component controller)
    {
        TweenStop();
        (routineOwner, isSkipped) = (controller, false);
        foreach (TweenGroupElement element in groupList_)
            if (!element.isSequence_) element.groupObject_.Play();
        if (timeoutDuration_ > 0f) timeoutRoutine = controller.StartRoutine(WaitForTimeout());
        stepsRoutine = controller.StartRoutine(PlaySteps());
    }

    IEnumerator PlaySteps()
    {
        bool hasSteps = false;
        foreach (TweenGroupElement element in groupList_)
        {
            if (!element.isSequence_) continue;
            hasSteps = true;
            element.groupObject_.Play();
            if (isSkipped) element.groupObject_.Skip();
            double end = Clock.RealTime + element.groupObject_.duration_;
            while (!isSkipped && Clock.RealTime < end) yield return null;
        }
        if (hasSteps) groupFinishAction_.Raise(); // a set without steps only ends by its timeout
    }

    /// <summary>Raises the event whether or not the steps are finished, and immediately after a skip.</summary>
    IEnumerator WaitForTimeout()
    {
        double end = Clock.RealTime + timeoutDuration_;
        while (!isSkipped && Clock.RealTime < end) yield return null;
        groupTimeoutAction_.Raise();
    }

    /// <summary>Jumps to the end of all groups.</summary>
    public void SkipGroupPlay()
    {
        isSkipped = true;
        foreach (TweenGroupElement element in groupList_) element.groupObject_.Skip();
    }

    public void TweenStop()
    {
        routineOwner?.StopRoutine(stepsRoutine);
        routineOwner?.StopRoutine(timeoutRoutine);
        foreach (TweenGroupElement element in groupList_) element.groupObject_.Stop();
    }
}
