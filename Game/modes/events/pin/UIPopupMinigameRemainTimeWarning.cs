namespace Plumefrolic;

/// <summary>Says before a round near the pin that it may come too late for the season.</summary>
public sealed class UIPopupMinigameRemainTimeWarning : UIPopupBase
{
    Action onClick;

    public override void OnEnter(Metadata? metadata)
    {
        onClick = metadata!.Get<Action>("delegateStartMinigame")!;
        base.OnEnter(metadata);
    }

    public void OnClick()
    {
        OnClose();
        onClick();
    }

    public void OnClickCancel() => OnClose();
}
