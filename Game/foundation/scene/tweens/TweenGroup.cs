namespace Plumefrolic;

/// <summary>All tweens of an object and its children, played together. Each animates the parent of its object.</summary>
public sealed class TweenGroup : Component
{
    /// <summary>The group's duration as a step of a <see cref="TweenGroupSet"/>.</summary>
    public float duration_;

    IReadOnlyList<TweenBase>? tweenArray_;

    public IReadOnlyList<TweenBase> TweenArray => tweenArray_ ??= Object.GetAllInChildren<TweenBase>();

    protected override void OnCreated()
    {
        foreach (TweenBase tween in TweenArray) tween.isGroupPlay_ = true;
    }

    /// <param name="onAllFinished">Called when every tween has ended; endless ones never do.</param>
    public void Play(Action? onAllFinished = null)
    {
        int unfinishedCount = TweenArray.Count;
        foreach (TweenBase tween in TweenArray)
        {
            tween.OnReset(); // even those that start from the current state when played alone
            tween.OnStart(() =>
            {
                if (--unfinishedCount == 0) onAllFinished?.Invoke();
            });
        }
    }

    public void Stop()
    {
        foreach (TweenBase tween in TweenArray) tween.TweenStop();
    }

    public void Skip()
    {
        foreach (TweenBase tween in TweenArray) tween.TweenSkip();
    }
}
