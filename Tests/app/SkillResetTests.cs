using Interface;
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class SkillResetTests : ConnectedLobby
{
    [Fact]
    public void A_refused_skill_reset_can_be_requested_again()
    {
        const int fullTurn = 101, rethink = 460012;
        CharacterSlotManager.Instance.SetServerCreateCharInfo(new CHARACTER_INFO { slotIndex = 0, level = 5 });
        CharacterSlotManager.Instance.ApplySkillFromServer(new CHARACTER_SKILL_INFO { groupId = fullTurn, level = 2 });
        InventoryManager.Instance.SetServerTicket(new TICKET_INFO { itemUniqueId = 1, itemId = rethink, itemCount = 1 },
            isNew: false, isAdd: false);
        CharacterSkillReset price =
            CharacterSkillManager.Instance.GetResetTableData(eSKILL_RESET_TYPE.SKILL_TREE, eSKILL_RESET_TYPE_SUB.RESET)!;
        var popup = (UI_CharacterSkillResetConfirmPopup)UIWindowManager.Instance!.ShowCharacterSkillResetConfirmPopup(eCHAR_TYPE.D01,
            price, returned: 2)!;
        pilot.Seconds(1f);
        popup.OnClickUse();
        CNetwork.Instance.PushBackRcvPacket(new sGAME_ANS_CHAR_SKILL_RESET { err = (ushort)eNETWORK_ERROR_MSG.NERR_DBPROC },
            SESSION_TYPE.GAME);
        pilot.Seconds(1f);
        Assert.True(popup != null && popup!.applyButton.Interactable);
    }
}
