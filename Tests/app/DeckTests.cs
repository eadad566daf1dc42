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
    public void Each_player_keeps_his_own_decks_until_the_account_starts_over()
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
    public void After_starting_over_on_another_device_the_leader_plays_the_matches()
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
    public void Choosing_a_golfer_for_a_solo_round_keeps_the_second_one_for_pairs()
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
        CharacterDeckManager.Instance.Data.SetDeck(eDeckType.singlegame, [eCHAR_TYPE.D01, eCHAR_TYPE.D06]); // D06 is no longer the player's
        CharacterSlotManager.Instance.SetCharacterDeck(eDeckType.singlegame, [eCHAR_TYPE.D03]);
        Assert.Equal([eCHAR_TYPE.D03], CharacterSlotManager.Instance.GetCharacterDeck(eDeckType.singlegame));
        Assets.Clear();
    }

    /// <summary>After a logout, the leader may be a golfer whom only that account has.</summary>
    [Fact]
    public void Guests_play_with_a_golfer_everybody_has()
    {
        GameProgram.OpenContent(TextWriter.Null);
        CharacterSlotManager slots = CharacterSlotManager.Instance;
        slots.ResetMemoryData();
        slots.m_leaderCharacter = eCHAR_TYPE.D06;
        Assert.Equal(eCHAR_TYPE.D01, slots.PlayableLeader);
        slots.m_leaderCharacter = eCHAR_TYPE.D03;
        Assert.Equal(eCHAR_TYPE.D03, slots.PlayableLeader);
        Assets.Clear();
    }

    [Fact]
    public void A_borrowed_golfer_leaves_after_the_round()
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
