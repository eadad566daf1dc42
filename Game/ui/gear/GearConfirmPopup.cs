namespace Plumefrolic;

/// <summary>Shows the yield of gear or cards, and asks the player to confirm.</summary>
public abstract class GearConfirmPopup : UIPopupBase
{
    Action? confirmed;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        confirmed = metadata?.Get<Action>(RESERVED_WORD_CONFIRM_CALLBACK);
    }

    public void OnClickConfirm()
    {
        OnClose();
        confirmed?.Invoke();
    }
}
