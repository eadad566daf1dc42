namespace Plumefrolic.Server;

/// <summary>How one player stands to another.</summary>
/// <param name="List">NONE for those who were friends once, or never became friends.</param>
/// <param name="Gift">When the player last sent the other one a gift.</param>
/// <param name="Presents">Gifts of the other one that the player hasn't got yet.</param>
readonly record struct FriendRow(long Other, eCOMMUNITY_FRIEND_LIST_TYPE List, DateTime Since, DateTime Gift, int Presents);
