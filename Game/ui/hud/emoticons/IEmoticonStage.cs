namespace Plumefrolic;

/// <summary>Where players show each other emoticons: the cards of a round, or a room in which they wait.</summary>
public interface IEmoticonStage
{
    /// <summary>Nobody else would see an emoticon.</summary>
    bool IsAlone { get; }

    /// <summary>From which the golfer comes who speaks for the player.</summary>
    eDeckType Deck => eDeckType.match;

    void SetEmoticon(long player, int index);

    /// <summary>Shows it to everybody.</summary>
    void SendEmoticon(int index) => Network.GAME_REQ_GAME_ROOM_EMOTICON(index);
}
