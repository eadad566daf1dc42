namespace Plumefrolic;

/// <summary>Warns before a near-pin round that it may end too late for the season.</summary>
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
