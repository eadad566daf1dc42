namespace Plumefrolic;

/// <summary>Shows the yield of gear or cards, and asks the player to confirm.</summary>
public abstract class GearConfirmPopup : UIPopupBase
{
    Action? onConfirmed;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        onConfirmed = metadata?.Get<Action>(RESERVED_WORD_CONFIRM_CALLBACK);
    }

    public void OnClickConfirm()
    {
        OnClose();
        onConfirmed?.Invoke();
    }
}
