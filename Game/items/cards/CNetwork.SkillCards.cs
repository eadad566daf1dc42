namespace Plumefrolic;

/// <content>Skill cards and the work on them.</content>
public sealed partial class CNetwork
{
    public SentRequest GAME_REQ_SKILL_CARD_EQUIP(long card, GEAR_SIMPLE_INFO gear) =>
        Send(new sGAME_REQ_SKILL_CARD_EQUIP { skillCardUniqueId = card, equipGear = gear });

    public SentRequest GAME_REQ_SKILL_CARD_RELEASE(long card) => Send(new sGAME_REQ_SKILL_CARD_RELEASE { skillCardUniqueId = card });

    /// <param name="material">The card that is used up.</param>
    public SentRequest GAME_REQ_SKILL_CARD_ENCHANT(long card, long material) =>
        Send(new sGAME_REQ_SKILL_CARD_ENCHANT { skillCardUniqueId = card, materialCardUniqueId = material });

    public SentRequest GAME_REQ_SKILL_CARD_DESTROY(List<long> cards) => Send(new sGAME_REQ_SKILL_CARD_DESTROY { skillCardItems = cards });

    /// <summary>Locks the card, or unlocks it.</summary>
    public SentRequest GAME_REQ_SKILL_CARD_LOCK(long card) => Send(new sGAME_REQ_SKILL_CARD_LOCK { skillCardUniqueId = card });

    void OnGameAnsSkillCardEquip(sGAME_ANS_SKILL_CARD_EQUIP msg)
    {
        if (!Accept(msg)) return;
        Bag.SetServerSkillCard(KeyOfCard(msg.skillCardUniqueId), KeyOf(msg.equipGear));
        GearMenu?.CompleteSkillCardEquip();
    }

    void OnGameAnsSkillCardRelease(sGAME_ANS_SKILL_CARD_RELEASE msg)
    {
        if (!Accept(msg)) return;
        Purse.SetMoney(msg.paymentItemType, (uint)msg.remainPayment);
        ulong card = KeyOfCard(msg.skillCardUniqueId), gear = Bag.GetHaveItem(card).equip_gear_slot;
        Bag.SetServerSkillCard(card, gearServerIndex: 0);
        GearMenu?.CompleteSkillCardRelease(gear);
    }

    void OnGameAnsSkillCardEnchant(sGAME_ANS_SKILL_CARD_ENCHANT msg)
    {
        if (!Accept(msg)) return;
        var result = new GearResult(eGEAR_STATE.SKILLCARD_ENCHANT, KeyOfCard(msg.skillCardUniqueId)) { Card = msg.result };
        Bag.RemoveItem(KeyOfCard(msg.materialCardUniqueId));
        Bag.SetServerSkillCardEnchant(result.ServerIndex, msg.skillCardEnchantLevel);
        GearMenu?.ShowResult(result); // a card that is about to be lost can still be shown
        if (msg.result == eSKILL_CARD_ENCHANT.FAIL_DESTROY) Bag.RemoveItem(result.ServerIndex);
    }

    void OnGameAnsSkillCardDestroy(sGAME_ANS_SKILL_CARD_DESTROY msg)
    {
        if (!Accept(msg)) return;
        foreach (long card in msg.skillCardItems) Bag.RemoveItem(KeyOfCard(card));
        Items.setServerRewardInfo(msg.rewardItems);
        GearMenu?.CompleteSkillCardDestroy(msg);
    }

    void OnGameAnsSkillCardLock(sGAME_ANS_SKILL_CARD_LOCK msg)
    {
        if (Accept(msg)) Bag.SetLock(KeyOfCard(msg.skillCardUniqueId), Convert.ToByte(msg.isLock));
    }
}
