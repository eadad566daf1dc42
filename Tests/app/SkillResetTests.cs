using Interface;
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class SkillResetTests : ConnectedLobbyTest
{
    [Fact]
    public void A_refused_skill_reset_can_be_requested_again()
    {
        const int skillId = 101, resetTicketId = 460012;
        CharacterSlotManager.Instance.SetServerCreateCharInfo(new CHARACTER_INFO { slotIndex = 0, level = 5 });
        CharacterSlotManager.Instance.ApplySkillFromServer(new CHARACTER_SKILL_INFO { groupId = skillId, level = 2 });
        InventoryManager.Instance.SetServerTicket(new TICKET_INFO { itemUniqueId = 1, itemId = resetTicketId, itemCount = 1 },
            isNew: false, isAdd: false);
        CharacterSkillReset resetData =
            CharacterSkillManager.Instance.GetResetTableData(eSKILL_RESET_TYPE.SKILL_TREE, eSKILL_RESET_TYPE_SUB.RESET)!;
        var popup = (UI_CharacterSkillResetConfirmPopup)UIWindowManager.Instance!.ShowCharacterSkillResetConfirmPopup(eCHAR_TYPE.D01,
            resetData, returnedPoints: 2)!;
        pilot.WaitSeconds(1f);
        popup.OnClickUse();
        CNetwork.Instance.PushBackRcvPacket(new sGAME_ANS_CHAR_SKILL_RESET { err = (ushort)eNETWORK_ERROR_MSG.NERR_DBPROC },
            SESSION_TYPE.GAME);
        pilot.WaitSeconds(1f);
        Assert.True(popup != null && popup!.applyButton.Interactable);
    }
}
