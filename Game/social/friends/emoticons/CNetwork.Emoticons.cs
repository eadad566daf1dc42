/*
 * Sends the requests to open and fill emoticon slots, and passes the server's answers on to the
 * emoticon manager. Answers that Accept refuses change nothing. Slots are matched by their index,
 * so an answer with one slot leaves the others as they were.
 */
namespace Plumefrolic;

/// <content>Emoticons, and the slots in which golfers carry them.</content>
public sealed partial class CNetwork
{
    public SentRequest GAME_REQ_EMOTICON_SLOT_OPEN(int slot) => Send(new sGAME_REQ_EMOTICON_SLOT_OPEN { slotIndex = slot });

    /// <param name="emoticon">0 to empty the slot.</param>
    public SentRequest GAME_REQ_EMOTICON_EQUIP(eCHAR_TYPE golfer, int slot, int emoticon) => Send(new sGAME_REQ_EMOTICON_EQUIP
    {
        equipChar = golfer, equipEmoticon = new EMOTICON_SLOT_INFO { slotIndex = slot, equipEmoticon = emoticon },
    });

    void OnGameAnsEmoticonInfo(sGAME_ANS_EMOTICON_INFO msg)
    {
        if (!Accept(msg)) return;
        Emoticons.SetPlayerEmoticonInfo(msg.emoticonInfos);
        // Must come second: SetPlayerEmoticonInfo closes all slots, and would close these again.
        Emoticons.SetPlayerEquipEmoticonInfo(msg.emoticonSlotInfos);
    }

    void OnGameAnsEmoticonSlotOpen(sGAME_ANS_EMOTICON_SLOT_OPEN msg)
    {
        if (!Accept(msg)) return;
        Emoticons.SetPlayerEquipEmoticonInfo([msg.openSlotInfo]);
        // Stops at 0, because a negative balance would become a huge number as a uint: 50 - 80
        // gives 0.
        if (msg.payment > 0)
            Account.SetMoney(msg.paymentType, (uint)Math.Max(Account.GetMoneyByType(msg.paymentType, -1) - msg.payment, 0));
    }

    void OnGameAnsEmoticonEquip(sGAME_ANS_EMOTICON_EQUIP msg)
    {
        if (Accept(msg)) Emoticons.SetPlayerEquipEmoticonInfo([msg.equipEmoticon]);
    }
}
