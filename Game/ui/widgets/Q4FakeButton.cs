namespace Plumefrolic;

/// <summary>
/// Shows the press effect of the control on the same object when that is clicked, but calls a function instead of the click.
/// </summary>
public sealed class Q4FakeButton : Component, IPointerClick
{
    [Optional] public AnimationStatePlayer? animationStatePlayer;
    public SelectableState state = SelectableState.Pressed;

    Selectable? mClicker;
    FakeButtonAnimType animType = FakeButtonAnimType.DEFAULT;
    bool q4Interactable;

    public enum FakeButtonAnimType
    {
        STATEPLAYER,
        ANIMATOR,
        DEFAULT,
    }

    public Action? FakeButtonCallback { get; set; }

    protected override void OnCreated()
    {
        mClicker = Object.Get<Selectable>();
        if (mClicker is not null) animationStatePlayer = Object.Get<AnimationStatePlayer>();
        if (animationStatePlayer?.Contains(AnimationStatePlayer.ePlayState.PRESS) != true) return;
        animType = FakeButtonAnimType.STATEPLAYER;
        q4Interactable = mClicker?.Interactable == true;
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!q4Interactable || animType != FakeButtonAnimType.STATEPLAYER) return;
        mClicker?.DoTransition(state, instant: false);
        animationStatePlayer!.PlayAnimation(AnimationStatePlayer.ePlayState.PRESS, finishCallback: FakeButtonCallback);
    }
}
