namespace Plumefrolic;

/// <summary>
/// What the game's buttons and toggles have in common: the switch that blocks them by name, and the animation that a click waits for.
/// While it plays, no touch reaches the UI.
/// </summary>
sealed class PressControl(Selectable owner)
{
    readonly Transition cachedTransition = owner.Transition;
    Action<bool>? onInteractable;
    bool isBeforeInteractable = owner.Interactable;
    bool blocks;

    /// <summary>The game's own switch, beside the control's.</summary>
    public bool Allowed { get; private set; } = true;

    public void Register(Action<bool> callback) => UIManager.Instance?.AddQ4ButtonInteractableCallback(owner.Object, callback);

    public void Unregister() => UIManager.Instance?.RemoveInteractableCallback(owner.Object);

    /// <summary>A blocked control shows neither presses nor greys.</summary>
    public void Allow(bool allowed)
    {
        Allowed = allowed;
        owner.Transition = allowed ? cachedTransition : Transition.None;
    }

    public void Watch(Action<bool>? callback)
    {
        onInteractable = callback;
        callback?.Invoke(owner.Interactable);
    }

    public void Update()
    {
        if (owner.Interactable == isBeforeInteractable) return;
        isBeforeInteractable = owner.Interactable;
        onInteractable?.Invoke(isBeforeInteractable);
    }

    public void Animate(bool atOnce, Action then)
    {
        if (owner.Object.Get<AnimationStatePlayer>() is not { } player || !player.Contains(AnimationStatePlayer.ePlayState.PRESS))
        {
            then();
            return;
        }
        if (atOnce)
        {
            player.PlayAnimation(AnimationStatePlayer.ePlayState.PRESS);
            then();
            return;
        }
        blocks = true;
        UIManager.Instance?.AddUITouchBlock(owner.Object.Name);
        player.PlayAnimation(AnimationStatePlayer.ePlayState.PRESS, finishCallback: () =>
        {
            Free();
            then();
        });
    }

    /// <summary>Lets touches through again, also when the control was hidden before its animation ended.</summary>
    public void Free()
    {
        if (!blocks) return;
        blocks = false;
        UIManager.Instance?.RemoveUITouchBlock(owner.Object.Name);
    }
}
