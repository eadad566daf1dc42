using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class CaddieTrickWindowTests : ConnectedLobbyTest
{
    [Fact]
    public void Resetting_tricks_before_learning_any_shows_a_notice()
    {
        const int resetTicketId = 460011;
        CharacterSlotManager.Instance.SetCaddieInfo(new CADDIE_INFO { slotIndex = (byte)eCADDIE_TYPE.P01, rank = 1, level = 1 });
        InventoryManager.Instance.SetServerTicket(new TICKET_INFO { itemUniqueId = 1, itemId = resetTicketId, itemCount = 1 },
            isNew: false, isAdd: false);
        UIWindowManager windows = UIWindowManager.Instance!;
        windows.ShowCaddieSkillPopup(eCADDIE_TYPE.P01);
        pilot.WaitSeconds(1f);
        pilot.Tap("OnClickReset");
        pilot.WaitUntil("the message is shown", () => windows.GetInstancePopup<UI_InstanceMsg>() is not null, 2f);
    }
}
