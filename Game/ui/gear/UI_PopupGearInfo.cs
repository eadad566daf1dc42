namespace Plumefrolic;

/// <summary>The details of a piece that can be worn for a certain purpose, with a button that puts it on.</summary>
public sealed class UI_PopupGearInfo : UIPopupBase
{
    public const int EquipButton = 1;

    public UI_GearInfo m_GearInfo;
    public Q4Button m_BtnEquip;

    ulong m_ServerID;
    Action<ulong>? m_Callback;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_ServerID = metadata.Get("SERVER_ID", 0ul);
        m_Callback = metadata?.Get<Action<ulong>>("EQUIP_CALL_BACK");
        m_GearInfo.ComparesStats = false; // it doesn't replace the golfer's normal gear
        m_GearInfo.Init(Inventory.GetHaveItem(m_ServerID), metadata.Get("CHAR_TYPE", Golfers.CurrentCharacter));
        m_BtnEquip.Object.Active = (metadata.Get("ENABLE_BTN", 0) & EquipButton) != 0;
    }

    public void OnEquip()
    {
        OnClose();
        m_Callback?.Invoke(m_ServerID);
    }
}
