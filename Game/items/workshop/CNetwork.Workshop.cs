namespace Plumefrolic;

/// <content>The workshop's limits, and the making of items.</content>
public sealed partial class CNetwork
{
    /// <param name="conditionMaterials">The pieces that the player has put into the recipe's slots.</param>
    public SentRequest GAME_REQ_WORKSHOP_CRAFTING(int recipe, List<WORKSHOP_CONDITION_ITEM_INFO> conditionMaterials) =>
        Send(new sGAME_REQ_WORKSHOP_CRAFTING { reqWorkShopID = recipe, conditionMaterials = conditionMaterials });

    void OnGameAnsWorkshopInfo(sGAME_ANS_WORKSHOP_INFO msg)
    {
        if (Accept(msg)) msg.limitInfos.ForEach(Workshop.SetServerLimitInfo);
    }

    void OnGameAnsWorkshopCrafting(sGAME_ANS_WORKSHOP_CRAFTING msg)
    {
        if ((eNETWORK_ERROR_MSG)msg.err is eNETWORK_ERROR_MSG.NERR_LIMITED_SALE or eNETWORK_ERROR_MSG.NERR_WORKSHOP_ACCOUNT_LIMIT_OVER)
        {
            UIWindowManager.Instance?.ShowInstancePopup(
                msg.err == (ushort)eNETWORK_ERROR_MSG.NERR_LIMITED_SALE ? "WORKSHOP_MESSAGE_1" : "WORKSHOP_MESSAGE_2");
            return;
        }
        if (!Accept(msg)) return;
        Workshop.SetServerLimitInfo(msg.info);
        foreach (long card in msg.skillCardUniqueIds)
            Inventory.SetServerSkillCard(InventoryManager.GetServerIndex(card, ITEM_TYPE.SKILL_CARD), gearServerIndex: 0);
        Items.SetServerPaymentInfo(msg.paymentItems);
        foreach (List<ITEM_INFO> reward in msg.craftingReward) Items.setServerRewardInfo(reward);
        Campus.CurrentTeamActivityPoint = msg.currentTeamPoint;
        UIWindowManager.Instance?.GetMenu<UI_WorkShop>()?.CompleteMaking(
            msg.craftingReward.SelectMany(static reward => reward).FirstOrDefault());
    }
}
