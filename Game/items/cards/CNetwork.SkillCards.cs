/*
 * Sends requests about skill cards and applies the server's answers. A request changes nothing
 * locally; the matching OnGameAns handler does that once Accept lets the answer through. Each
 * handler turns the server's card ids into inventory keys with GetCardKey and updates Inventory
 * from the values in the answer. All but the lock handler then report to GearMenu, which may be
 * null, so the inventory work never depends on it.
 */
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
        Inventory.SetServerSkillCard(GetCardKey(msg.skillCardUniqueId), GetGearKey(msg.equipGear));
        GearMenu?.CompleteSkillCardEquip();
    }

    void OnGameAnsSkillCardRelease(sGAME_ANS_SKILL_CARD_RELEASE msg)
    {
        if (!Accept(msg)) return;
        Account.SetMoney(msg.paymentItemType, (uint)msg.remainPayment);
        // The gear is read from the card while the link still exists. The next call sets it to 0,
        // and the menu could then no longer be told which gear lost its card.
        ulong card = GetCardKey(msg.skillCardUniqueId), gear = Inventory.GetHaveItem(card).equip_gear_slot;
        Inventory.SetServerSkillCard(card, gearServerIndex: 0);
        GearMenu?.CompleteSkillCardRelease(gear);
    }

    void OnGameAnsSkillCardEnchant(sGAME_ANS_SKILL_CARD_ENCHANT msg)
    {
        if (!Accept(msg)) return;
        var result = new GearResult(eGEAR_STATE.SKILLCARD_ENCHANT, GetCardKey(msg.skillCardUniqueId)) { CardOutcome = msg.result };
        // The material is used up whatever the outcome, so it is removed before the outcome is
        // looked at.
        Inventory.RemoveItem(GetCardKey(msg.materialCardUniqueId));
        // The level is taken from the answer rather than counted up here, so a failure needs no
        // separate case.
        Inventory.SetServerSkillCardEnchant(result.ServerIndex, msg.skillCardEnchantLevel);
        GearMenu?.ShowResult(result); // a card that is about to be lost can still be shown
        if (msg.result == eSKILL_CARD_ENCHANT.FAIL_DESTROY) Inventory.RemoveItem(result.ServerIndex);
    }

    void OnGameAnsSkillCardDestroy(sGAME_ANS_SKILL_CARD_DESTROY msg)
    {
        if (!Accept(msg)) return;
        foreach (long card in msg.skillCardItems) Inventory.RemoveItem(GetCardKey(card));
        Items.setServerRewardInfo(msg.rewardItems);
        GearMenu?.CompleteSkillCardDestroy(msg);
    }

    void OnGameAnsSkillCardLock(sGAME_ANS_SKILL_CARD_LOCK msg)
    {
        // The request names only the card, so the new state has to come from the answer.
        if (Accept(msg)) Inventory.SetLock(GetCardKey(msg.skillCardUniqueId), Convert.ToByte(msg.isLock));
    }
}
