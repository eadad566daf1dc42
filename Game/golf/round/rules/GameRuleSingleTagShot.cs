using NetMessage;

namespace Plumefrolic;

/// <summary>The characters of the deck take turns, one a stroke.</summary>
public class GameRuleSingleTagShot : GameRuleSingleShort
{
    protected const float CeremonyDelay = 0.001f;

    /// <summary>Builds every golfer of the decks now, so that no turn waits for one, and gives the first turn.</summary>
    protected override void OnInitScenePlayer(byte holeIndex)
    {
        foreach (NetPlayer player in Room.Players) Preload(player);
        if (Viewed is not { } viewed) return;
        Q4.GAME.Records records = viewed.mRoundingRecords.mRecords;
        if (Room.m_GameRuleType == eGAME_RULE.STROKE_TAG_HOLE) viewed.NextTurn(holeIndex);
        else viewed.NextTurn(holeIndex, records.GetHoleShotCount(holeIndex), records.GetTotlaShotCount());
        GolferOf(viewed);
        CPlayerManager.SetActive(viewed.userVexaKey, viewed.CharType, true, viewed.IsFriendChar());
    }

    static void Preload(NetPlayer player)
    {
        IReadOnlyList<PLAY_DECK_INFO> deck = player.GetPlayDeckInfo();
        for (int i = 0; i < deck.Count; i++)
        {
            bool friend = player.isFriendCharDeckIndex(i);
            if (CPlayerManager.GetRoomPlayerByVexaID(player.userVexaKey, deck[i].charType, friend) is not null) continue;
            if (friend) player.FriendCharTurn(true);
            else player.NextTurn(deck[i].charType, false);
            CPlayerManager.GenerateInGamePlayer(player)?.SetState(PLAYERSTATE.PS_COUNT);
        }
    }

    protected override void OnNextShot(long vexaID, byte holeIndex, byte shotCount, bool isMulligan, bool isTagChange)
    {
        if (Room.GetPlayerByVexaID(vexaID) is not { } player) return;
        if (!isTagChange) player.NextTurn(holeIndex, shotCount, player.mRoundingRecords.mRecords.GetTotlaShotCount());
        if (GolferOf(player) is not { } golfer) return;
        golfer.SetState(CEngine.Instance!.m_nRoundingIndex == 1 ? PLAYERSTATE.PS_INIT : PLAYERSTATE.PS_AIM);

        CPlayer? before = CPlayerManager.CurPlayerInstance();
        if (before is not null && before.mVexaID == vexaID && before.mCharType != player.CharType)
        {
            CPlayerManager.SetActive(vexaID, player.CharType, true, player.IsFriendChar());
            if (shotCount != 1 && !isMulligan) golfer.PlayDirectingAnimation(PLAYERANIMATION.PA_APPEAR, crossFade: true);
        }
    }
}
