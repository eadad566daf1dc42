namespace Plumefrolic;

/// <summary>All about a piece that could be put on for something, and the button that does so.</summary>
public sealed class UI_PopupGearInfo : UIPopupBase
{
    public const int Equip = 1;

    public UI_GearInfo m_GearInfo;
    public Q4Button m_BtnEquip;

    ulong m_ServerID;
    Action<ulong>? m_Callback;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_ServerID = metadata.Get("SERVER_ID", 0ul);
        m_Callback = metadata?.Get<Action<ulong>>("EQUIP_CALL_BACK");
        m_GearInfo.Compares = false; // it isn't for what the golfer wears every day
        m_GearInfo.Init(Bag.GetHaveItem(m_ServerID), metadata.Get("CHAR_TYPE", Golfers.CurrentCharacter));
        m_BtnEquip.Object.Active = (metadata.Get("ENABLE_BTN", 0) & Equip) != 0;
    }

    public void OnEquip()
    {
        OnClose();
        m_Callback?.Invoke(m_ServerID);
    }
}
