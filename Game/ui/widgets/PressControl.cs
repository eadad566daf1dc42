namespace Plumefrolic;

/// <summary>
/// The common parts of the game's buttons and toggles: they can be blocked by name, and a click waits for its animation, during which all
/// touches are blocked.
/// </summary>
sealed class PressControl(Selectable owner)
{
    readonly Transition cachedTransition = owner.Transition;
    Action<bool>? onInteractable;
    bool isBeforeInteractable = owner.Interactable;
    bool isBlockingTouches;

    /// <summary>The game's own switch, in addition to that of the control.</summary>
    public bool IsAllowed { get; private set; } = true;

    public void Register(Action<bool> callback) => UIManager.Instance?.AddQ4ButtonInteractableCallback(owner.Object, callback);

    public void Unregister() => UIManager.Instance?.RemoveInteractableCallback(owner.Object);

    /// <summary>A blocked control neither shows presses nor turns grey.</summary>
    public void SetAllowed(bool isAllowed)
    {
        IsAllowed = isAllowed;
        owner.Transition = isAllowed ? cachedTransition : Transition.None;
    }

    public void SetInteractableCallback(Action<bool>? callback)
    {
        onInteractable = callback;
        callback?.Invoke(owner.Interactable);
    }

    public void ReportInteractable()
    {
        if (owner.Interactable == isBeforeInteractable) return;
        isBeforeInteractable = owner.Interactable;
        onInteractable?.Invoke(isBeforeInteractable);
    }

    public void PlayPressAnimation(bool runsAtOnce, Action action)
    {
        if (owner.Object.Get<AnimationStatePlayer>() is not { } player || !player.Contains(AnimationStatePlayer.ePlayState.PRESS))
        {
            action();
            return;
        }
        if (runsAtOnce)
        {
            player.PlayAnimation(AnimationStatePlayer.ePlayState.PRESS);
            action();
            return;
        }
        isBlockingTouches = true;
        UIManager.Instance?.AddUITouchBlock(owner.Object.Name);
        player.PlayAnimation(AnimationStatePlayer.ePlayState.PRESS, finishCallback: () =>
        {
            UnblockTouches();
            action();
        });
    }

    /// <summary>Unblocks touches, even if the control was hidden before the end of its animation.</summary>
    public void UnblockTouches()
    {
        if (!isBlockingTouches) return;
        isBlockingTouches = false;
        UIManager.Instance?.RemoveUITouchBlock(owner.Object.Name);
    }
}
