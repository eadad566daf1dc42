namespace Plumefrolic.Server;

/// <summary>The relation of a player to another one.</summary>
/// <param name="List">NONE if the players aren't friends.</param>
/// <param name="LastGift">The time of the player's last gift to the other one.</param>
/// <param name="UndeliveredGifts">The number of gifts from the other player that haven't arrived yet.</param>
readonly record struct FriendRow(long Other, eCOMMUNITY_FRIEND_LIST_TYPE List, DateTime Since, DateTime LastGift, int UndeliveredGifts);
