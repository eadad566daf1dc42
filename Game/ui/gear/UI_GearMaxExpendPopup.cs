/*
 * Shows the current and the next number of gear slots with the price, and sends the purchase
 * request. SetUI fills the popup and is also handed to the request together with the button.
 */
namespace Plumefrolic;

/// <summary>Sells the next extension of the bag.</summary>
public sealed class UI_GearMaxExpendPopup : UIPopupBase
{
    public Q4Text m_CurrentMaxTxt;
    public Q4Text m_NextMaxTxt;
    public Image m_imgMoneyType;
    public Q4Text m_textBuyCost;
    public Q4Text m_mymoney;
    public Q4Button m_buyBtn;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        SetUI();
    }

    void SetUI()
    {
        // The next extension is the row after the current table id; without one, texts and button
        // stay as they are.
        if (Items.GetGearSlotData((ushort)(Items.GearSlotTableId + 1)) is not { } next) return;
        var price = new Price(next.in_type, next.in_id, next.in_count);
        m_CurrentMaxTxt.text = $"{Items.GearSlotCount}";
        m_NextMaxTxt.text = $"{next.gear_slot}";
        price.Show(m_imgMoneyType, m_textBuyCost, m_mymoney);
        m_buyBtn.Interactable = price.IsAffordable;
    }

    public void OnClickBuy() => Network.GAME_REQ_GEAR_SLOT_INCREMENT().AwaitWithButtonDisabled(m_buyBtn, SetUI, onAnswered: OnClose);
}
