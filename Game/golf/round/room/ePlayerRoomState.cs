/*
 * Marks a player's readiness in the waiting room.
 */
namespace Plumefrolic;

public enum ePlayerRoomState
{
    WAITING,
    /// <summary>
    /// SetMaster gives this to a new master at once.
    /// </summary>
    READY,
    MAX,
}
