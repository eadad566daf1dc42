namespace Plumefrolic;

/// <summary>Lets the player choose whose clothes the contents of a box show.</summary>
public sealed class UI_PopupCostumeShopSort : UIPopupBase
{
    public UITabs m_Order;
    public Q4Toggle[] m_ToggleCharArray;

    Action<bool, byte>? onChosen;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        onChosen = metadata?.Get<Action<bool, byte>>("chosen");
        m_Order.Current = metadata.Get("isDesc", true) ? 0 : 1;
        GolferToggles.Show(m_ToggleCharArray, metadata.Get(nameof(eCHAR_TYPE), byte.MaxValue), Golfers.ActiveCharacters);
    }

    public void OnClickOK()
    {
        OnClose();
        onChosen?.Invoke(m_Order.Current == 0, (byte)GolferToggles.Read(m_ToggleCharArray));
    }
}
