namespace Plumefrolic;

/// <summary>Shows what becomes of gear or cards, and asks whether the player wants that.</summary>
public abstract class GearQuestion : UIPopupBase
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
