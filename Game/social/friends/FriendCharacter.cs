namespace Plumefrolic;

/// <summary>A friend's leading golfer, who may come along in the single league.</summary>
public sealed record FriendCharacter(long friendVexaID, PLAY_DECK_INFO characterDeckInfo, FriendCharacterProfile friendCharacterProfiles);
