using NetMessage;

namespace Plumefrolic.Tests;

public sealed class EmoteSlotTests : ConnectedLobby
{
    /// <summary>It says "Open it", and costs nothing.</summary>
    [Fact]
    public void A_free_slot_opens_even_while_an_emote_waits_for_its_place()
    {
        CharacterSlotManager.Instance.SetServerCreateCharInfo(new CHARACTER_INFO { slotIndex = (byte)eCHAR_TYPE.D01, level = 5 });
        CharacterSlotManager.Instance.CurrentCharacter = eCHAR_TYPE.D01;
        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.EMOTICON);
        pilot.Until("the emotes are there", static () => UIWindowManager.Instance.GetMenu<UI_EmoticonMode>() is not null);
        pilot.Seconds(1f);
        UI_EmoticonMode menu = UIWindowManager.Instance.GetMenu<UI_EmoticonMode>()!;
        menu.Wait(isWaiting: true);
        pilot.Tap("Slot13"); // opens at level 12
        Assert.True(menu.IsWaiting);
        pilot.Tap("Slot12");
        pilot.Until("the server is asked", () => said.Contains($"{eSERVER_GAME_REQ.GAME_REQ_EMOTICON_SLOT_OPEN}"));
        Assert.False(menu.IsWaiting);
    }
}
