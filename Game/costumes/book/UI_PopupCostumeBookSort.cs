namespace Plumefrolic;

/// <summary>Lets the player choose the book's order.</summary>
public sealed class UI_PopupCostumeBookSort : UIPopupBase
{
    public UITabs m_Order;

    Action<bool>? onChosen;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        onChosen = metadata?.Get<Action<bool>>("chosen");
        m_Order.Current = metadata.Get("isDesc", false) ? 1 : 0;
    }

    public void OnClickOK()
    {
        OnClose();
        onChosen?.Invoke(m_Order.Current == 1);
    }
}
