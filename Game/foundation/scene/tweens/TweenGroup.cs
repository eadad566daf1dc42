namespace Plumefrolic;

/// <summary>All tweens of an object and below it, played together on the objects above theirs.</summary>
public sealed class TweenGroup : Component
{
    /// <summary>How long the group lasts as a step of a <see cref="TweenGroupSet"/>.</summary>
    public float duration_;

    IReadOnlyList<TweenBase>? tweenArray_;

    public IReadOnlyList<TweenBase> TweenArray => tweenArray_ ??= Object.GetAllBelow<TweenBase>();

    protected override void OnCreated()
    {
        foreach (TweenBase tween in TweenArray) tween.isGroupPlay_ = true;
    }

    /// <param name="allFinished">Called when every tween has come to an end; those that repeat for ever never do.</param>
    public void Play(Action? allFinished = null)
    {
        int left = TweenArray.Count;
        foreach (TweenBase tween in TweenArray)
        {
            tween.OnReset(); // also those that begin wherever they are when they play alone
            tween.OnStart(() =>
            {
                if (--left == 0) allFinished?.Invoke();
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
