using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class EmoteSlotTests : ConnectedLobby
{
    UI_EmoticonMode Open()
    {
        CharacterSlotManager.Instance.SetServerCreateCharInfo(new CHARACTER_INFO { slotIndex = (byte)eCHAR_TYPE.D01, level = 5 });
        CharacterSlotManager.Instance.CurrentCharacter = eCHAR_TYPE.D01;
        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.EMOTICON);
        pilot.Until("the emotes are there", static () => UIWindowManager.Instance.GetMenu<UI_EmoticonMode>() is not null);
        pilot.Seconds(1f);
        return UIWindowManager.Instance.GetMenu<UI_EmoticonMode>()!;
    }

    /// <summary>The same places show pictures and phrases in turn.</summary>
    [Fact]
    public void A_moved_phrase_leaves_no_words_in_its_old_slot()
    {
        EmoticonManager emoticons = EmoticonManager.Instance;
        emoticons.SetPlayerEquipEmoticonInfo([new EMOTICON_SLOT_INFO { slotIndex = 11, equipEmoticon = 600001 },
            new EMOTICON_SLOT_INFO { slotIndex = 14, equipEmoticon = 600101 }]);
        UI_EmoticonMode menu = Open();
        string Words() => string.Concat(menu.Object.GetAllInChildren<UI_EmoticonSlotBtn>().Select(static slot => slot.changeTextObj.text));
        pilot.Tap("TabPhrases");
        Assert.Equal(CTextData.GetText("EMOTICON_D01_1"), Words());
        pilot.Tap("TabPictures");
        Assert.Equal("", Words());
        pilot.Tap("TabPhrases");
        emoticons.SetPlayerEquipEmoticonInfo([new EMOTICON_SLOT_INFO { slotIndex = 14 }]);
        pilot.Step(2);
        Assert.Equal("", Words());
    }

    /// <summary>The slot's button says "Open it", and costs nothing.</summary>
    [Fact]
    public void A_free_slot_opens_even_while_an_emote_is_being_placed()
    {
        UI_EmoticonMode menu = Open();
        menu.Wait(isWaiting: true);
        pilot.Tap("Slot13"); // opens at level 12
        Assert.True(menu.IsWaiting);
        pilot.Tap("Slot12");
        pilot.Until("the server is asked", () => said.Contains($"{eSERVER_GAME_REQ.GAME_REQ_EMOTICON_SLOT_OPEN}"));
        Assert.False(menu.IsWaiting);
    }

    [Fact]
    public void The_back_key_cancels_the_slot_choice_before_leaving()
    {
        UI_EmoticonMode menu = Open();
        menu.Wait(isWaiting: true);
        pilot.Press(Key.Back);
        pilot.Seconds(1f);
        Assert.Equal((false, eMENU_MODE.EMOTICON), (menu.IsWaiting, UIWindowManager.Instance!.CurrentMenu));
        pilot.Press(Key.Back);
        pilot.Until("the player has left", static () => UIWindowManager.Instance!.CurrentMenu != eMENU_MODE.EMOTICON);
    }
}
