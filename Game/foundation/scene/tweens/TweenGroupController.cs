namespace Plumefrolic;

/// <summary>Plays the groups of its child objects one after another, or sets of groups by name.</summary>
public sealed class TweenGroupController : Component
{
    public bool isSequentialPlay_;
    public int startGroupIndex_;
    public UIEvent groupFinishAction_ = new();
    public bool useTweenGroupSet_;
    public List<TweenGroupSet> tweenGroupSet_ = [];

    readonly List<TweenGroup> tweenGroupList_ = [];

    protected override void OnCreated()
    {
        foreach (Transform child in Transform.Children)
            if (child.Object.GetInChildren<TweenGroup>() is { } group) tweenGroupList_.Add(group);
    }

    protected override void OnStarted()
    {
        if (!useTweenGroupSet_) OnStart(startGroupIndex_);
        else
            foreach (TweenGroupSet set in tweenGroupSet_)
                if (set.isAutoPlay_) set.StartGroupPlay(this);
    }

    public void OnStart(int index)
    {
        if (index < 0 || index >= tweenGroupList_.Count) return;
        tweenGroupList_[index].Play(() =>
        {
            groupFinishAction_.Raise();
            if (isSequentialPlay_) OnStart(index + 1);
        });
    }

    public void OnRestart()
    {
        TweenStop();
        OnStart(startGroupIndex_);
    }

    public void TweenStop()
    {
        foreach (TweenGroupSet set in tweenGroupSet_) set.TweenStop();
        foreach (TweenGroup group in tweenGroupList_) group.Stop();
    }

    TweenGroupSet? FindSet(string name) => tweenGroupSet_.Find(set => set.name_ == name);

    public bool IsAvailableGroupSet(string groupName) => useTweenGroupSet_ && FindSet(groupName) is not null;

    public void OnStartGroup(string groupName) => FindSet(groupName)?.StartGroupPlay(this);

    public void OnSkipGroup(string groupName) => FindSet(groupName)?.SkipGroupPlay();

    public void AddGroupCloseHandle(string groupName, Action action) => FindSet(groupName)?.groupFinishAction_.Add(action);
}
