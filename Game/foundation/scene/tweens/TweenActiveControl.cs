namespace Plumefrolic;

/// <summary>Shows some objects and hides others after a delay, for a limited time. Without a duration they stay that way.</summary>
public sealed class TweenActiveControl : TweenBase
{
    public List<ActiveToggleElement> activeList_ = [];
    public List<ActiveToggleElement> deactiveList_ = [];

    bool hasSwitched;

    public override void OnReset()
    {
        hasSwitched = false;
        foreach (ActiveToggleElement element in activeList_) element.gameObject_.SetNullableActive(false);
    }

    public override void OnStart(Action? finishAction = null)
    {
        repeat_ = 1;
        base.OnStart(finishAction);
        hasSwitched = false;
        if (delay_ > 0f) return;
        if (duration_ > 0f) Show(0f);
        else End(repeat_); // end now: an object that hides itself gets no later frame to report its end
    }

    protected override void Show(float fraction)
    {
        if (hasSwitched) return;
        hasSwitched = true;
        foreach (ActiveToggleElement element in activeList_) element.gameObject_.SetNullableActive(true);
        foreach (ActiveToggleElement element in deactiveList_) element.gameObject_.SetNullableActive(false);
    }

    protected override void OnEnded()
    {
        if (duration_ <= 0f) return;
        foreach (ActiveToggleElement element in activeList_)
            if (element.endRevert_) element.gameObject_.SetNullableActive(false);
        foreach (ActiveToggleElement element in deactiveList_)
            if (element.endRevert_) element.gameObject_.SetNullableActive(true);
    }
}
