/*
 * Checks that counts above 999 are shown with a thousands separator in two menus. The pilot enters
 * the lobby and opens the menu, and only then are the tickets handed over. The open menu therefore
 * has to redraw itself before its texts are searched.
 */
using Engine;
using NetMessage;
using Plumefrolic.Pilot;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>A player who has thousands of every ticket.</summary>
public sealed class ThousandsTests : IDisposable
{
    const int FirstTicket = 460001, LastTicket = 460012;

    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose() => pilot.Dispose();

    [Theory]
    [InlineData(eMENU_MODE.COSTUME_SHOP, "1,008 / 10")]
    [InlineData(eMENU_MODE.TEAMMATCH_MAIN, "1 of 1,008 tickets")]
    public void Menus_separate_thousands(eMENU_MODE menu, string expectedText)
    {
        pilot.EnterLobby();
        ModeLevelChecker.SetOpen(eMENU_MODE.TEAMMATCH_MAIN);
        UIWindowManager.Instance!.EnterMenu(menu);
        pilot.WaitUntil("the menu is open", () => UIWindowManager.Instance!.CurrentMenu == menu);
        // Twelve ticket kinds get 1008 pieces, so whichever of them the menu shows, the count must
        // read 1,008.
        for (int ticket = FirstTicket; ticket <= LastTicket; ticket++)
            ItemManager.Instance.setServerRewardInfo(
                new ITEM_INFO { itemType = (byte)eITEM_TYPE.TICKET, itemUniqueId = ticket, itemId = ticket, itemCount = 1008 });
        pilot.WaitSeconds(0.5f);
        Assert.Contains(expectedText, UIManager.Instance!.Object.GetAllInChildren<Text>().Select(static text => text.Content));
    }
}
