using Engine;
using NetMessage;
using Plumefrolic.Desktop;
using Q4;

namespace Plumefrolic.Tests;

public sealed class DeckTests : WorldTest
{
    static void LogIn(long player)
    {
        LoginData.Instance.playerID = player;
        CharacterDeckManager.Instance.ResetMemoryData();
    }

    static IReadOnlyList<eCHAR_TYPE> Team => CharacterDeckManager.Instance.Data.GetDeck(eDeckType.competition);

    [Fact]
    public void Each_player_finds_the_own_decks_until_the_account_begins_anew()
    {
        LogIn(42);
        CharacterDeckManager.Instance.Data.SetDeck(eDeckType.competition, [eCHAR_TYPE.D03, eCHAR_TYPE.D01]);
        LogIn(43);
        Assert.Empty(Team);
        LogIn(42);
        Assert.Equal([eCHAR_TYPE.D03, eCHAR_TYPE.D01], Team);
        CharacterDeckManager.Instance.OnAccountReset();
        Assert.Empty(Team);
    }

    [Fact]
    public void A_player_who_has_begun_anew_on_another_device_is_led_into_matches_by_his_leader()
    {
        LogIn(42);
        DeckData decks = CharacterDeckManager.Instance.Data;
        decks.SetDeck(eDeckType.match, [eCHAR_TYPE.D03]);
        decks.SetDeck(eDeckType.competition, [eCHAR_TYPE.D03, eCHAR_TYPE.D01]);
        decks.ImportMultiDeckFromServer([]);
        Assert.Empty(decks.GetDeck(eDeckType.match));
        Assert.Equal([eCHAR_TYPE.D03, eCHAR_TYPE.D01], Team);
    }

    [Fact]
    public void A_player_who_is_chosen_for_a_round_of_one_leaves_the_second_golfer_chosen_for_rounds_of_two()
    {
        GameProgram.OpenContent(TextWriter.Null);
        LogIn(42);
        foreach (eCHAR_TYPE golfer in (eCHAR_TYPE[])[eCHAR_TYPE.D01, eCHAR_TYPE.D02, eCHAR_TYPE.D03])
            CharacterSlotManager.Instance.SetServerCreateCharInfo(new CHARACTER_INFO { slotIndex = (byte)golfer, level = 1 });
        CharacterDeckManager.Instance.Data.SetDeck(eDeckType.singlegame, [eCHAR_TYPE.D01, eCHAR_TYPE.D02]);
        CharacterSlotManager.Instance.SetCharacterDeck(eDeckType.singlegame, [eCHAR_TYPE.D03]);
        Assert.Equal([eCHAR_TYPE.D03, eCHAR_TYPE.D02], CharacterDeckManager.Instance.Data.GetDeck(eDeckType.singlegame));
        CharacterSlotManager.Instance.SetCharacterDeck(eDeckType.singlegame, [eCHAR_TYPE.D02]);
        Assert.Equal([eCHAR_TYPE.D02, eCHAR_TYPE.D03], CharacterDeckManager.Instance.Data.GetDeck(eDeckType.singlegame));
        CharacterDeckManager.Instance.Data.SetDeck(eDeckType.singlegame, [eCHAR_TYPE.D01, eCHAR_TYPE.D06]); // whom the player has no more
        CharacterSlotManager.Instance.SetCharacterDeck(eDeckType.singlegame, [eCHAR_TYPE.D03]);
        Assert.Equal([eCHAR_TYPE.D03], CharacterSlotManager.Instance.GetCharacterDeck(eDeckType.singlegame));
        Assets.Clear();
    }

    /// <summary>A player who logs out may be led by somebody whom only his account has.</summary>
    [Fact]
    public void Guests_play_with_somebody_whom_everybody_has()
    {
        GameProgram.OpenContent(TextWriter.Null);
        CharacterSlotManager slots = CharacterSlotManager.Instance;
        slots.ResetMemoryData();
        slots.m_leaderCharacter = eCHAR_TYPE.D06;
        Assert.Equal(eCHAR_TYPE.D01, slots.FormalLeader);
        slots.m_leaderCharacter = eCHAR_TYPE.D03;
        Assert.Equal(eCHAR_TYPE.D03, slots.FormalLeader);
        Assets.Clear();
    }

    [Fact]
    public void A_borrowed_golfer_goes_home_after_the_round()
    {
        GameProgram.OpenContent(TextWriter.Null);
        LogIn(42);
        CharacterDeckManager.Instance.Data.SetDeck(eDeckType.singlegame, [eCHAR_TYPE.D01, eCHAR_TYPE.D02, eCHAR_TYPE.D03]);
        CharacterSlotManager slots = CharacterSlotManager.Instance;
        slots.friendDeckIndex = 1;
        slots.currentSelectedFriendCharacterInfo = new PLAY_DECK_INFO { charType = eCHAR_TYPE.D02, level = 40 };

        NetPlayerMy me = RoomManager.Instance.m_tMyPlayer;
        me.SetTagTurnInfo([eCHAR_TYPE.D01, eCHAR_TYPE.D02, eCHAR_TYPE.D03], slots.friendDeckIndex);
        Assert.Equal(eCHAR_TYPE.NONE, me.NextTurn(eCHAR_TYPE.D02, updatePreDeckIndex: true));
        Assert.Equal(1, me.FriendCharTurn(updatePreDeckIndex: true));
        Assert.Equal((true, 40), (me.IsFriendChar(), me.GetDeckInfo(eCHAR_TYPE.D02, isFriendChar: true)!.level));

        RoomManager.Instance.SetGameRule(eGAME_RULE.STROKE);
        MessageQueue.SendEvent("GameRule/END_GAME");
        Assert.Equal([eCHAR_TYPE.D01, eCHAR_TYPE.D02, eCHAR_TYPE.D03], CharacterDeckManager.Instance.Data.GetDeck(eDeckType.singlegame));
        Assert.False(me.IsFriendChar());
        Assets.Clear();
    }
}
