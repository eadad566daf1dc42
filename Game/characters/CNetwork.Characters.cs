namespace Plumefrolic;

/// <content>The golfers of the team.</content>
public sealed partial class CNetwork
{
    /// <summary>Without a server, the new leader is set at once.</summary>
    public SentRequest GAME_REQ_LEADER_CHAR_CHANGE(eCHAR_TYPE leader)
    {
        if (IsConnectToGameServer()) return Send(new sGAME_REQ_LEADER_CHAR_CHANGE { leaderCharIndex = leader });
        Golfers.m_leaderCharacter = leader;
        return default;
    }

    void OnGameAnsLeaderCharChange(sGAME_ANS_LEADER_CHAR_CHANGE msg)
    {
        if (Accept(msg)) Golfers.m_leaderCharacter = msg.leaderCharIndex;
    }

    public SentRequest GAME_REQ_CHAR_DECK_CHANGE(eCHAR_DECK_TYPE type, List<eCHAR_TYPE> deck) =>
        Send(new sGAME_REQ_CHAR_DECK_CHANGE { deckType = type, charDeck = deck });

    void OnGameAnsCharDeckChange(sGAME_ANS_CHAR_DECK_CHANGE msg)
    {
        if (!Accept(msg)) return;
        Decks.Data.SetDeck(DeckData.FindDeckTypeOfMultiDeck(msg.deckType),
            msg.charDeck.Where(golfer => golfer != eCHAR_TYPE.NONE));
    }
}
