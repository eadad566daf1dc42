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

    static IReadOnlyList<eCHAR_TYPE> CompetitionDeck => CharacterDeckManager.Instance.Data.GetDeck(eDeckType.competition);

    [Fact]
    public void Each_player_keeps_his_own_decks_until_the_account_starts_over()
    {
        LogIn(42);
        CharacterDeckManager.Instance.Data.SetDeck(eDeckType.competition, [eCHAR_TYPE.D03, eCHAR_TYPE.D01]);
        LogIn(43);
        Assert.Empty(CompetitionDeck);
        LogIn(42);
        Assert.Equal([eCHAR_TYPE.D03, eCHAR_TYPE.D01], CompetitionDeck);
        CharacterDeckManager.Instance.OnAccountReset();
        Assert.Empty(CompetitionDeck);
    }

    [Fact]
    public void After_starting_over_on_another_device_the_leader_plays_the_matches()
    {
        LogIn(42);
        DeckData deckData = CharacterDeckManager.Instance.Data;
        deckData.SetDeck(eDeckType.match, [eCHAR_TYPE.D03]);
        deckData.SetDeck(eDeckType.competition, [eCHAR_TYPE.D03, eCHAR_TYPE.D01]);
        deckData.ImportMultiDeckFromServer([]);
        Assert.Empty(deckData.GetDeck(eDeckType.match));
        Assert.Equal([eCHAR_TYPE.D03, eCHAR_TYPE.D01], CompetitionDeck);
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
        CharacterSlotManager slotManager = CharacterSlotManager.Instance;
        slotManager.ResetMemoryData();
        slotManager.m_leaderCharacter = eCHAR_TYPE.D06;
        Assert.Equal(eCHAR_TYPE.D01, slotManager.PlayableLeader);
        slotManager.m_leaderCharacter = eCHAR_TYPE.D03;
        Assert.Equal(eCHAR_TYPE.D03, slotManager.PlayableLeader);
        Assets.Clear();
    }

    [Fact]
    public void A_borrowed_golfer_leaves_after_the_round()
    {
        GameProgram.OpenContent(TextWriter.Null);
        LogIn(42);
        CharacterDeckManager.Instance.Data.SetDeck(eDeckType.singlegame, [eCHAR_TYPE.D01, eCHAR_TYPE.D02, eCHAR_TYPE.D03]);
        CharacterSlotManager slotManager = CharacterSlotManager.Instance;
        slotManager.friendDeckIndex = 1;
        slotManager.currentSelectedFriendCharacterInfo = new PLAY_DECK_INFO { charType = eCHAR_TYPE.D02, level = 40 };

        NetPlayerMy ownPlayer = RoomManager.Instance.m_tMyPlayer;
        ownPlayer.SetTagTurnInfo([eCHAR_TYPE.D01, eCHAR_TYPE.D02, eCHAR_TYPE.D03], slotManager.friendDeckIndex);
        Assert.Equal(eCHAR_TYPE.NONE, ownPlayer.NextTurn(eCHAR_TYPE.D02, updatePreDeckIndex: true));
        Assert.Equal(1, ownPlayer.FriendCharTurn(updatePreDeckIndex: true));
        Assert.Equal((true, 40), (ownPlayer.IsFriendChar(), ownPlayer.GetDeckInfo(eCHAR_TYPE.D02, isFriendChar: true)!.level));

        RoomManager.Instance.SetGameRule(eGAME_RULE.STROKE);
        MessageQueue.SendEvent("GameRule/END_GAME");
        Assert.Equal([eCHAR_TYPE.D01, eCHAR_TYPE.D02, eCHAR_TYPE.D03], CharacterDeckManager.Instance.Data.GetDeck(eDeckType.singlegame));
        Assert.False(ownPlayer.IsFriendChar());
        Assets.Clear();
    }
}
