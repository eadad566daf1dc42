namespace Plumefrolic;

/// <summary>The actions for a card, which lies in the bag, is in a piece of gear, or could be put into one.</summary>
public sealed class UI_SkillCardActions : Component
{
    public Q4Button m_BtnEquip;
    public Q4Button m_BtnRelease;
    public Q4Button m_BtnEnchant;
    public Q4Button m_BtnDestroy;

    /// <summary>The button that locks the card, and the mark of a locked card.</summary>
    public SceneObject m_Lock;
    public SceneObject m_ItemLock;

    ServerItemData card = ServerItemData.NULL;
    ulong targetGear;

    long CardId => Inventory.GetServerUniqueId(card.server_idx);

    /// <param name="gear">The piece for which a card is being chosen; 0 for none.</param>
    public void Show(ServerItemData newCard, ulong gear)
    {
        (card, targetGear) = (newCard, gear);
        bool isInGear = card.equip_gear_slot != 0, isLocked = card.is_lock != 0;
        m_BtnEquip.Object.Active = gear != 0 && !isInGear;
        m_BtnRelease.Object.Active = isInGear;
        m_BtnEnchant.Object.Active = gear == 0 && !isLocked && !card.IsMaxEnchant();
        m_BtnDestroy.Object.Active = gear == 0 && SkillCardRules.CanBeSold(card);
        m_BtnEquip.Interactable = m_BtnRelease.Interactable = m_BtnEnchant.Interactable = m_BtnDestroy.Interactable = true;
        m_Lock.Active = gear == 0;
        m_ItemLock.Active = isLocked;
    }

    void Refresh() => Show(card, targetGear);

    public void OnClickEquip() =>
        Network.GAME_REQ_SKILL_CARD_EQUIP(CardId, Inventory.GetSimpleGearInfo(targetGear)).AwaitWithButtonDisabled(m_BtnEquip, Refresh);

    public void OnClickRelease()
    {
        if (Inventory.CheckRoomForCards(1)) UIWindowManager.Instance?.ShowSkillCardReleaseMessagePopup(card.server_idx,
            () => Network.GAME_REQ_SKILL_CARD_RELEASE(CardId).AwaitWithButtonDisabled(m_BtnRelease, Refresh));
    }

    public void OnClickEnchantCard() => UIWindowManager.Instance?.GetMenu<UI_Gear>()?.OnClickSkillCardEnchantMode(card.server_idx);

    /// <summary>Waits for the answer, because a second touch would unlock the card again.</summary>
    public void OnClickLockCard() => Network.GAME_REQ_SKILL_CARD_LOCK(CardId).Await();

    public void OnClickDestroyCard() => UIWindowManager.Instance?.ShowSkillCardSellMessagePopup([card],
        () => Network.GAME_REQ_SKILL_CARD_DESTROY([CardId]).AwaitWithButtonDisabled(m_BtnDestroy, Refresh));
}
