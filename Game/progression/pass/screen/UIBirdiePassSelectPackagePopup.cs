namespace Plumefrolic;

/// <summary>
/// A prize of the season with several items, of which the player takes one. They can be looked at before that is possible.
/// </summary>
public sealed class UIBirdiePassSelectPackagePopup : UIPopupBase
{
    /// <summary>The first item, which is the template for the others.</summary>
    public UIBirdiePassSelectPackageItem m_rewardItemBase;

    public Q4Text m_infoText;

    /// <summary>Shown if the player owns some of what a box can contain.</summary>
    public SceneObject m_hasItemNotiObject;

    public Q4Button m_buyButton;

    BirdiePassRewardData prize = new();
    SelectPackageData? selectedChoice;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        prize = metadata?.Get<BirdiePassRewardData>("reward") ?? prize;
        bool canClaim = Pass.GetState(prize) == eBIRDIE_PASS_ITEM_STATE.ON;
        m_infoText.text = CTextData.GetTextFormat(canClaim ? "SELECT_PACKAGE_POPUP_02" : "SELECT_PACKAGE_POPUP_01",
            prize.m_birdiePassLevel);
        m_buyButton.Object.Active = canClaim;
        m_buyButton.Interactable = false;
        List<SelectPackageData> choices = CPackageShop.Instance.GetSelectPackageItemsById((int)prize.m_rewardId) ?? [];
        List<UIBirdiePassSelectPackageItem> cards =
            UIUtil.ResizeChildren<UIBirdiePassSelectPackageItem>(m_rewardItemBase.Transform.Parent!, choices.Count);
        eCHOICE_OWNED highestOwnership = eCHOICE_OWNED.NOTHING;
        for (int i = 0; i < choices.Count; i++)
        {
            eCHOICE_OWNED owned = cards[i].Show(choices[i], canClaim ? SelectChoice : null);
            if (owned > highestOwnership) highestOwnership = owned;
        }
        m_hasItemNotiObject.Active = highestOwnership == eCHOICE_OWNED.PART;
    }

    void SelectChoice(SelectPackageData choice)
    {
        selectedChoice = choice;
        m_buyButton.Interactable = true;
    }

    public void OnClickBuy()
    {
        if (selectedChoice is null
            || Inventory.IsFullWarningByItemIDX(selectedChoice.m_rewardId, selectedChoice.m_itemType, selectedChoice.m_rewardCount))
            return;
        Network.GAME_REQ_BIRDIE_PASS_REWARD(prize, (byte)selectedChoice.m_selectId).AwaitWithButtonDisabled(m_buyButton, OnClose, OnClose);
    }
}
