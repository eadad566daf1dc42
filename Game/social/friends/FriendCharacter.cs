namespace Plumefrolic;

/// <summary>A friend's leading golfer, whom the player can borrow in the single league.</summary>
public sealed record FriendCharacter(long friendVexaID, PLAY_DECK_INFO characterDeckInfo, FriendCharacterProfile friendCharacterProfiles);
