namespace Plumefrolic;

/// <summary>A place where players show each other emoticons: the cards of a round, or a waiting room.</summary>
public interface IEmoticonStage
{
    /// <summary>Whether there is nobody else to see an emoticon.</summary>
    bool IsAlone { get; }

    /// <summary>The deck that contains the golfer whose emoticons the player uses.</summary>
    eDeckType Deck => eDeckType.match;

    void SetEmoticon(long player, int index);

    /// <summary>Shows an emoticon to all players.</summary>
    void SendEmoticon(int index) => Network.GAME_REQ_GAME_ROOM_EMOTICON(index);
}
