using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class EmoteSlotTests : ConnectedLobbyTest
{
    UI_EmoticonMode OpenEmoteMenu()
    {
        CharacterSlotManager.Instance.SetServerCreateCharInfo(new CHARACTER_INFO { slotIndex = (byte)eCHAR_TYPE.D01, level = 5 });
        CharacterSlotManager.Instance.CurrentCharacter = eCHAR_TYPE.D01;
        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.EMOTICON);
        pilot.WaitUntil("the emotes are there", static () => UIWindowManager.Instance.GetMenu<UI_EmoticonMode>() is not null);
        pilot.WaitSeconds(1f);
        return UIWindowManager.Instance.GetMenu<UI_EmoticonMode>()!;
    }

    /// <summary>The same places show pictures and phrases in turn.</summary>
    [Fact]
    public void A_moved_phrase_leaves_no_words_in_its_old_slot()
    {
        EmoticonManager emoticons = EmoticonManager.Instance;
        emoticons.SetPlayerEquipEmoticonInfo([new EMOTICON_SLOT_INFO { slotIndex = 11, equipEmoticon = 600001 },
            new EMOTICON_SLOT_INFO { slotIndex = 14, equipEmoticon = 600101 }]);
        UI_EmoticonMode menu = OpenEmoteMenu();
        string GetShownPhrases() =>
            string.Concat(menu.Object.GetAllInChildren<UI_EmoticonSlotBtn>().Select(static slot => slot.changeTextObj.text));
        pilot.Tap("TabPhrases");
        Assert.Equal(CTextData.GetText("EMOTICON_D01_1"), GetShownPhrases());
        pilot.Tap("TabPictures");
        Assert.Equal("", GetShownPhrases());
        pilot.Tap("TabPhrases");
        emoticons.SetPlayerEquipEmoticonInfo([new EMOTICON_SLOT_INFO { slotIndex = 14 }]);
        pilot.Step(2);
        Assert.Equal("", GetShownPhrases());
    }

    /// <summary>The slot's button says "Open it", and costs nothing.</summary>
    [Fact]
    public void A_free_slot_opens_even_while_an_emote_is_being_placed()
    {
        UI_EmoticonMode menu = OpenEmoteMenu();
        menu.SetChoosingSlot(isChoosingSlot: true);
        pilot.Tap("Slot13"); // opens at level 12
        Assert.True(menu.IsChoosingSlot);
        pilot.Tap("Slot12");
        pilot.WaitUntil("the server is asked", () => logLines.Contains($"{eSERVER_GAME_REQ.GAME_REQ_EMOTICON_SLOT_OPEN}"));
        Assert.False(menu.IsChoosingSlot);
    }

    [Fact]
    public void The_back_key_cancels_the_slot_choice_before_leaving()
    {
        UI_EmoticonMode menu = OpenEmoteMenu();
        menu.SetChoosingSlot(isChoosingSlot: true);
        pilot.Press(Key.Back);
        pilot.WaitSeconds(1f);
        Assert.Equal((false, eMENU_MODE.EMOTICON), (menu.IsChoosingSlot, UIWindowManager.Instance!.CurrentMenu));
        pilot.Press(Key.Back);
        pilot.WaitUntil("the player has left", static () => UIWindowManager.Instance!.CurrentMenu != eMENU_MODE.EMOTICON);
    }
}
