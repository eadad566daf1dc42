namespace Plumefrolic;

/// <summary>The player's golfers: who leads, and who comes along to a round.</summary>
public sealed class CharacterSlotManager : Singleton<CharacterSlotManager>
{
    /// <summary>The golfer that stands in the lobby and plays first.</summary>
    public eCHAR_TYPE m_leaderCharacter = eCHAR_TYPE.D01;

    public PLAY_DECK_INFO MakeDeckInfo(eCHAR_TYPE type) => new() { charType = type };
}
