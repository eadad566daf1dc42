namespace Plumefrolic;

/// <summary>Lets the player choose how a wardrobe is sorted.</summary>
public sealed class UI_PopupCostumeSort : UIPopupBase
{
    public UITabs m_Order;
    public UITabs m_Key;

    Action<bool, eCOSTUME_SORT>? onChosen;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        onChosen = metadata?.Get<Action<bool, eCOSTUME_SORT>>("chosen");
        m_Order.Current = metadata.Get("isDesc", true) ? 0 : 1;
        m_Key.Current = metadata.Get("sort", eCOSTUME_SORT.HAVE_RANK) == eCOSTUME_SORT.HAVE_COST ? 1 : 0;
    }

    public void OnClickOK()
    {
        OnClose();
        onChosen?.Invoke(m_Order.Current == 0, m_Key.Current == 1 ? eCOSTUME_SORT.HAVE_COST : eCOSTUME_SORT.HAVE_RANK);
    }
}
